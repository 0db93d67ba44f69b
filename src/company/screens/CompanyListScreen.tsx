import { StyleSheet, View } from 'react-native';
import type { Navigation } from '@/navigation/types';
import { navigationActions } from '@/navigation/navigationActions';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { signInActions } from '@/auth/signInActions';
import { showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import { AnalyticsEvents, sendTrackEvent } from '@/services/analytics';
import { globalActions } from '@/services/globalActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import { FloatingActionButton } from '@/ui/buttons/FloatingActionButton';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { AppImages } from '@/ui/images/AppImages';
import { CommonList } from '@/ui/lists/CommonList';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { CompanyListRow } from '../components/CompanyListRow';
import { companyLoginActions } from '../companyLoginActions';
import { openCompany } from '../openCompany';
import type { Company } from '../types';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  companiesList: Company[];
  /** Whether the user has left an open company to open another one. */
  switchCompany: boolean;
  isNewUser: boolean;
}

interface State extends ScreenState {
  /** The company opened last, if the user has chosen to stay logged in to it. */
  currentCompanyId?: string;
  /** Why the companies could not be loaded. */
  failure?: string;
}

const Separator = () => <View style={styles.separator} />;

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: { navigation: Navigation }) => ({
    header: <HeaderBar enableMenuButton navigation={navigation} title={AppStrings.companiesList} />,
  });

  override state: State = { isLoading: true };

  private hasReopened = false;
  private isOpening = false;

  override componentDidMount() {
    super.componentDidMount();
    void sendTrackEvent(AnalyticsEvents.companyListScreen);
    void this.readKeptLogin();
    this.loadCompanies();
  }

  override componentDidUpdate() {
    this.reopenCurrentCompany();
  }

  override render() {
    const { companiesList, isNewUser } = this.props;
    const { isLoading, currentCompanyId, failure } = this.state;
    return (
      <View style={styles.screen}>
        <CommonList
          data={companiesList}
          emptyText={AppStrings.noCompanies}
          enableRefresh
          extraData={currentCompanyId}
          failure={companiesList.length === 0 ? failure : undefined}
          floatingButton={
            <FloatingActionButton
              accessibilityLabel="Add company"
              image={AppImages.FLOATING_PLUS}
              onPress={() => this.props.dispatch(navigationActions.showNewCompanyRegisterScreen())}
            />
          }
          isRefreshing={isLoading}
          itemSeperator={Separator}
          onRefresh={this.onRefresh}
          onRetry={this.onRefresh}
          renderItem={this.renderRow}
        />
        <ConfirmDialog
          cancelLabel=""
          message="Add your company with the + button, or ask to join one that is here already."
          okLabel="Ok"
          onOkPress={() => this.props.dispatch(signInActions.updateIsNewUser())}
          title={AppStrings.welcome}
          visible={isMainApp() && isNewUser}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: Company }) => (
    <CompanyListRow
      data={item}
      isCurrentCompany={item.id === this.state.currentCompanyId}
      onCompanySelect={this.onCompanySelect}
    />
  );

  private loadCompanies() {
    const onFailure = (failure: string) => {
      this.setState({ isLoading: false, failure });
      if (this.props.companiesList.length > 0) this.showErrorUI(failure);
    };
    this.props.dispatch(companyLoginActions.fetchCompanyList(this.hideLoader, onFailure));
  }

  private onRefresh = () => {
    this.setState({ isLoading: true, failure: undefined });
    this.loadCompanies();
  };

  private async readKeptLogin() {
    const stored = await localStorageHelper
      .getItemsFromStorage([StorageKeys.COMPANY_PRESERVED, StorageKeys.SELECTED_COMPANY_ID])
      .catch(() => undefined);
    if (stored?.COMPANY_PRESERVED === AppStrings.true && stored.SELECTED_COMPANY_ID) {
      this.setState({ currentCompanyId: stored.SELECTED_COMPANY_ID });
    }
  }

  private findCurrentCompany() {
    return this.props.companiesList.find(({ id }) => id === this.state.currentCompanyId);
  }

  /** Opens the company only once. Opening it changes the state, and every change calls this method again. */
  private reopenCurrentCompany() {
    const company = this.findCurrentCompany();
    if (!company || this.hasReopened || this.props.switchCompany || !this.props.navigation.isFocused()) return;
    this.hasReopened = true;
    void this.open(company);
  }

  private onCompanySelect = (company: Company) => {
    if (this.isOpening) return;
    void sendTrackEvent(AnalyticsEvents.companyListSelectClick);
    const current = this.findCurrentCompany();
    if (!current) return this.askForPassword(company);
    if (current.id === company.id) {
      void sendTrackEvent(AnalyticsEvents.similarCompanyClick);
      return this.open(company);
    }
    showAlert('', `${AppStrings.warningSwitchCompany} ${company.name ?? ''}?`, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: () => this.askForPassword(company) },
    ]);
  };

  private async open(company: Company) {
    if (this.isOpening) return;
    this.isOpening = true;
    await this.props
      .dispatch(openCompany({ company, eShopPathName: company.eShopPathName }))
      .catch(() => this.showErrorUI());
    this.isOpening = false;
  }

  private askForPassword = (company: Company) => {
    const { dispatch } = this.props;
    dispatch(companyLoginActions.selectCompany(company));
    dispatch(globalActions.clearCompanyRelatedData());
  };
}

/** Lists the user's companies. A tap opens a company. */
export const CompanyListScreen = connectScreen(({ companyLogin, signIn }) => ({
  companiesList: companyLogin.companiesList,
  switchCompany: companyLogin.switchCompany,
  isNewUser: signIn.isNewUser,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  separator: { height: 1, backgroundColor: '#707070', opacity: 0.34 },
});
