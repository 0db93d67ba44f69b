import { Image, StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { AppImages } from '@/ui/images/AppImages';
import { CommonList } from '@/ui/lists/CommonList';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import type { FinancialYearRange } from '@/utils/financialYear';
import { companiesActions } from '../companiesActions';
import { companyLoginActions } from '../companyLoginActions';
import { BranchRow } from '../components/BranchRow';
import { CompanyCard } from '../components/CompanyCard';
import { isWaitingForApproval } from '../isWaitingForApproval';
import type { Branch, Company } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CompanyDetail: { data: Pick<Company, 'id'> };
  }
}

interface Props extends ScreenProps<'CompanyDetail'> {
  dispatch: AppDispatch;
  companiesList: Company[];
  branches: Branch[];
  financialYear: FinancialYearRange;
}

interface State extends ScreenState {
  /** Why the branches could not be loaded. */
  failure?: string;
}

const { EDIT_BRANCH_EDIT, EDIT_BRANCH_ADD } = AppConstants.EDIT_BRANCH_MODE;

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'CompanyDetail'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.companyDetails} />,
  });

  override state: State = { isLoading: true };

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  protected override onReturn = () => this.load();

  override render() {
    const { branches, dispatch, navigation, financialYear } = this.props;
    const { isLoading, failure } = this.state;
    const { company } = this;
    return (
      <View style={styles.screen}>
        <CompanyCard
          company={company}
          onPress={() => company && navigation.navigate('CompanyEdit', { companyDetail: company })}
        />
        <Touchable
          accessibilityRole="button"
          onPress={() => dispatch(navigationActions.showFinancialYearScreen())}
          style={styles.year}
        >
          <TextLabel text={AppStrings.financialYear} />
          <TextLabel
            containerStyle={styles.yearDates}
            style={styles.yearText}
            text={`${getDisplayFormat(financialYear.startDate)} - ${getDisplayFormat(financialYear.endDate)}`}
          />
          <Image resizeMode="contain" source={AppImages.RIGHT_ARROW} style={styles.arrow} />
        </Touchable>
        {/* Every company has a branch, so an empty list means that the branches have not loaded. */}
        <SectionHeader title={branches.length > 0 ? `Branches(${branches.length})` : 'Branches'} />
        <CommonList
          data={branches}
          enableRefresh
          extraData={company?.primaryBranchId}
          failure={failure}
          footerComponent={this.renderAddButton}
          isRefreshing={isLoading}
          onRefresh={this.load}
          onRetry={this.load}
          renderItem={this.renderBranch}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private get company() {
    const { id } = this.getNavigationParam('data');
    // While the user waits for approval, the list contains little more than the company's name. It may be out of date
    // after the approval.
    return this.props.companiesList.find((company) => company.id === id && !isWaitingForApproval(company));
  }

  private renderBranch = ({ item }: { item: Branch }) => (
    <BranchRow
      branch={item}
      isMain={item.id === this.company?.primaryBranchId}
      onPress={() => this.openBranch(EDIT_BRANCH_EDIT, item)}
    />
  );

  private renderAddButton = () => (
    <PrimaryButton
      containerStyle={styles.add}
      onPress={() => this.openBranch(EDIT_BRANCH_ADD)}
      textStyle={styles.addText}
      title="+ add new Branch"
    />
  );

  private openBranch(mode: typeof EDIT_BRANCH_EDIT | typeof EDIT_BRANCH_ADD, branch?: Branch) {
    const selectedCompany = this.getNavigationParam('data');
    this.props.dispatch(
      navigationActions.showEditBranchScreen({ branch, selectedCompany, mode, onChanged: this.load }),
    );
  }

  private load = () => {
    const { dispatch } = this.props;
    this.setState({ isLoading: true, failure: undefined });
    const onFailure = (failure: string) => {
      this.setState({ isLoading: false, failure });
      if (this.props.branches.length > 0) this.showErrorUI(failure);
    };
    dispatch(companiesActions.getBranches({ onSuccess: this.hideLoader, onFailure }));
    dispatch(companyLoginActions.fetchCompanyList());
  };
}

/** Shows the open company with its financial year and branches. */
export const CompanyDetail = connectScreen(({ companyLogin, companies }) => ({
  companiesList: companyLogin.companiesList,
  branches: companies.branches,
  financialYear: companies.companySettings.financialYear,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  year: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: AppTheme.edge,
  },
  yearDates: { flex: 1, alignItems: 'flex-end', marginLeft: 12 },
  yearText: { textAlign: 'right' },
  arrow: { width: 30, height: 15 },
  add: {
    alignSelf: 'center',
    marginVertical: 24,
    backgroundColor: AppColors.white,
    borderWidth: 1,
    borderColor: AppColors.blueGlossy,
  },
  addText: { color: AppColors.blueGlossy },
});
