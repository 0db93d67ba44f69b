import { StyleSheet, Text, View } from 'react-native';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { CommonList } from '@/ui/lists/CommonList';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { companyLoginActions } from '../companyLoginActions';
import { SimilarCompanyRow } from '../components/SimilarCompanyRow';
import { isWaitingForApproval } from '../isWaitingForApproval';
import { registerCompanyActions } from '../registerCompanyActions';
import type { Company, NewCompanyDetails, SimilarCompany } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    RegisterSimilarCompanyList: {
      similarCompanies: SimilarCompany[];
      companyDetails: NewCompanyDetails;
      password: string;
    };
  }
}

interface Props extends ScreenProps<'RegisterSimilarCompanyList'> {
  dispatch: AppDispatch;
  companiesList: Company[];
}

class Screen extends BaseScreen<Props> {
  static navigationOptions = ({ navigation }: ScreenProps<'RegisterSimilarCompanyList'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.registerCompanyText} />,
  });

  override render() {
    return (
      <View style={styles.screen}>
        <TextLabel style={styles.heading} text={AppStrings.checkSimilarCompanyText} />
        <CommonList
          data={this.getNavigationParam('similarCompanies')}
          footerComponent={this.renderClosingRow}
          renderItem={this.renderRow}
        />
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: SimilarCompany }) => (
    <SimilarCompanyRow company={item} onPress={() => this.onCompanyClick(item)} />
  );

  private renderClosingRow = () => (
    <>
      <ListSeparator />
      <Touchable accessibilityRole="button" onPress={this.onNoneClick} style={styles.closingRow}>
        <Text style={styles.none}>{AppStrings.mineIsNewCompanyText}</Text>
      </Touchable>
    </>
  );

  private onCompanyClick = ({ id, name }: SimilarCompany) => {
    const { dispatch, companiesList } = this.props;
    const own = companiesList.find((company) => company.id === id);
    // The user already belongs to this company and needn't ask to join.
    if (own && !isWaitingForApproval(own)) return dispatch(companyLoginActions.selectCompany(own));
    this.ask(AppStrings.joinCompanyText + name, () =>
      dispatch(
        registerCompanyActions.joinCompanyRequest(id, this.endMessageLoader, this.getNavigationParam('password')),
      ),
    );
  };

  private onNoneClick = () => {
    const companyDetails = this.getNavigationParam('companyDetails');
    this.ask(`${AppStrings.createCompanyText} ${companyDetails.name}`, () =>
      this.props.dispatch(
        registerCompanyActions.registerCompany({
          companyDetails,
          password: this.getNavigationParam('password'),
          skipSimilarCompanyCheck: true,
          onSuccess: this.hideMessageLoader,
          onFailure: this.endMessageLoader,
        }),
      ),
    );
  };

  private ask(question: string, act: () => void) {
    const onPress = () => {
      this.showMessageLoader();
      act();
    };
    showAlert('', question, [{ text: AppStrings.cancel }, { text: AppStrings.confirm, onPress }]);
  }
}

/** Shows companies similar to the new one. The user can join one of them or register the new one anyway. */
export const RegisterSimilarCompanyList = connectScreen(({ companyLogin: { companiesList } }) => ({ companiesList }))(
  Screen,
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  heading: { margin: 16, fontSize: AppTheme.extraLargeTextSize, textAlign: 'center' },
  closingRow: { alignItems: 'center', justifyContent: 'center', minHeight: 60, padding: 16 },
  none: { color: AppColors.blueLink, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.extraLargeTextSize },
});
