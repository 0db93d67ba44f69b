import { StyleSheet, View } from 'react-native';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { AppButton } from '@/ui/buttons/AppButton';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { CommonList } from '@/ui/lists/CommonList';
import { TextLabel } from '@/ui/theme/TextLabel';
import { emptyListText } from '@/ui/theme/commonStyles';
import { companiesAccountsActions } from '../companiesAccountsActions';
import { BankAccountRow } from '../components/BankAccountRow';
import type { BankAccount } from '../types';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  accounts: BankAccount[];
}

interface State extends ScreenState {
  hasFailed: boolean;
}

const { CREATE, EDIT } = AppConstants.ADD_BANK_DETAILS_MODE;
const FAILURE = 'Unable to load Bank Accounts!';

const addAccount = (navigation: Navigation) => navigation.navigate('EditbankAccountDetails', { mode: CREATE });

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps) => ({
    header: (
      <HeaderBar
        child={
          <AppButton
            bgColor={AppColors.transparent}
            onPress={() => addAccount(navigation)}
            style={styles.add}
            title={AppStrings.add}
            titleColor={AppColors.white}
            titleStyle={styles.addTitle}
          />
        }
        enableBackButton
        navigation={navigation}
        title={AppStrings.bankDetails}
      />
    ),
  });

  override state: State = { isLoading: true, hasFailed: false };

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  protected override onReturn = () => this.load();

  override render() {
    const { isLoading, hasFailed } = this.state;
    return (
      <View style={styles.screen}>
        <CommonList
          data={this.props.accounts}
          enableRefresh
          failure={hasFailed ? FAILURE : undefined}
          isRefreshing={isLoading}
          onRefresh={this.load}
          onRetry={this.load}
          renderEmptyList={this.renderEmptyList}
          renderItem={this.renderRow}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: BankAccount }) => (
    <BankAccountRow
      account={item}
      onPress={() => this.props.navigation.navigate('EditbankAccountDetails', { item, mode: EDIT })}
    />
  );

  private renderEmptyList = () => (
    <View style={styles.empty}>
      <SvgIcon source={SvgIcons.EmptyList} style={styles.picture} />
      <TextLabel style={emptyListText} text="Bank Details Not Found!" />
      <AppButton
        bgColor={AppColors.themeColor}
        cornerRadius={4}
        onPress={() => addAccount(this.props.navigation)}
        title="Add bank Details"
        titleColor={AppColors.white}
        titleStyle={styles.emptyTitle}
      />
    </View>
  );

  private load = () => {
    this.setState({ isLoading: true, hasFailed: false });
    const onFailure = () => {
      this.setState({ isLoading: false, hasFailed: true });
      if (this.props.accounts.length > 0) this.showErrorUI(FAILURE);
    };
    this.props.dispatch(companiesAccountsActions.getBankAccountsList(this.hideLoader, onFailure));
  };
}

/** Lists the company's own bank accounts. */
export const AddbankAccountDetails = connectScreen(({ companiesAccounts: { bankAccounts } }) => ({
  accounts: bankAccounts,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  add: { position: 'absolute', right: 4, height: '100%', minWidth: 44 },
  addTitle: { fontSize: 15 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 150, height: 150 },
  emptyTitle: { fontSize: 18 },
});
