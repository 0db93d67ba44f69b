import { companiesActions } from '@/company/companiesActions';
import type { Branch, TeamMember } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import type { Party } from '@/parties/types';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { ChosenEntries } from '@/ui/filters/ChosenEntries';
import { FilterSection } from '@/ui/filters/FilterSection';
import { type FilterEntry, ManyChoice } from '@/ui/filters/ManyChoice';
import { PairChoice } from '@/ui/filters/PairChoice';
import { isWholePeriod, PeriodChoice } from '@/ui/filters/PeriodChoice';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { AppImages } from '@/ui/images/AppImages';
import type { FilterPeriod } from '@/utils/timeFilter';
import type { VoucherListFilter } from '../model/saved/listTypes';
import { voucherActions } from '../model/saved/voucherActions';
import { isJournal, type VoucherTypeKey } from '../model/voucherConfigurator';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    VoucherListFilterScreen: { voucherType: VoucherTypeKey; postFilterAction: () => void };
  }
}

interface Props extends ScreenProps<'VoucherListFilterScreen'> {
  dispatch: AppDispatch;
  filter: VoucherListFilter;
  branches: Branch[];
  teamMembers: TeamMember[];
}

interface State extends ScreenState {
  period: FilterPeriod;
  /** Absent or empty if all branches are included. `preparedBy` works the same way. */
  branch?: FilterEntry[];
  preparedBy?: FilterEntry[];
  status?: string;
  readStat?: string;
  updateStat?: string;
  parties: Party[];
}

const STATUS_CHOICES = [
  { value: 'Paid', title: AppStrings.Paid },
  { value: 'Unpaid', title: AppStrings.Unpaid },
] as const;
const LOCK_CHOICES = [
  { value: 'Lock', title: AppStrings.lock },
  { value: 'Unlock', title: AppStrings.unLock },
] as const;

const toEntries = (records: readonly { id: string; name: string }[]): FilterEntry[] =>
  records.map(({ id, name }) => ({ id, value: name }));

const chosenOf = (entries: VoucherListFilter['branch']) => (entries?.length ? (entries as FilterEntry[]) : undefined);

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    period: this.props.filter.date,
    branch: chosenOf(this.props.filter.branch),
    preparedBy: chosenOf(this.props.filter.preparedBy),
    status: this.props.filter.status,
    readStat: this.props.filter.readStat,
    updateStat: this.props.filter.updateStat,
    parties: (this.props.filter.parties as Party[] | undefined) ?? [],
  };

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(companiesActions.getBranches());
    this.props.dispatch(companiesActions.getTeamNames());
  }

  override render() {
    const { period, branch, preparedBy, status, readStat, updateStat, parties } = this.state;
    return this.renderForm(
      {
        title: AppStrings.filters,
        action: AppStrings.apply,
        onAction: this.apply,
        leavesWithoutAsking: true,
        rightComponents: <NavBarTextButton onPress={this.reset} title={AppStrings.reset.toUpperCase()} />,
      },
      <>
        <FilterSection title="Issue date">
          <PeriodChoice onChange={(chosen) => this.setState({ period: chosen })} period={period} />
        </FilterSection>
        <FilterSection title="Status">
          <PairChoice choices={STATUS_CHOICES} onChange={(value) => this.setState({ status: value })} value={status} />
        </FilterSection>
        <FilterSection title="Read">
          <PairChoice
            choices={LOCK_CHOICES}
            onChange={(value) => this.setState({ readStat: value })}
            value={readStat}
          />
        </FilterSection>
        <FilterSection title="Update">
          <PairChoice
            choices={LOCK_CHOICES}
            onChange={(value) => this.setState({ updateStat: value })}
            value={updateStat}
          />
        </FilterSection>
        {!isJournal(this.getNavigationParam('voucherType')) && (
          <FilterSection title="Parties">
            <ChosenEntries
              onChange={(left) => this.setState({ parties: left })}
              onPress={this.pickParties}
              entries={parties}
              icon={AppImages.PLUS_BLACK}
              prompt={AppStrings.selectParty}
            />
          </FilterSection>
        )}
        <FilterSection title="Prepared by">
          <ManyChoice
            allTitle="All"
            chosen={preparedBy}
            entries={toEntries(this.props.teamMembers)}
            onChange={(chosen) => this.setState({ preparedBy: chosen })}
          />
        </FilterSection>
        <FilterSection title={AppStrings.branches}>
          <ManyChoice
            allTitle={AppStrings.allBranches}
            chosen={branch}
            entries={toEntries(this.props.branches)}
            onChange={(chosen) => this.setState({ branch: chosen })}
          />
        </FilterSection>
      </>,
    );
  }

  private pickParties = () =>
    this.props.dispatch(
      navigationActions.showPartySearchScreen({
        mode: AppStrings.multiple,
        partyList: this.state.parties,
        onRowSelect: (parties: Party[]) => this.setState({ parties }),
      }),
    );

  private apply = () => {
    const { period, branch, preparedBy, status, readStat, updateStat, parties } = this.state;
    if (!isWholePeriod(period)) return this.showErrorUI(AppStrings.selectBothDates);
    const filter = { date: period, branch, preparedBy, status, readStat, updateStat, parties };
    this.props.dispatch(voucherActions.applyFilter(filter, this.getNavigationParam('postFilterAction')));
    this.goBack();
  };

  private reset = () => {
    this.props.dispatch(voucherActions.resetFilter(this.getNavigationParam('postFilterAction')));
    this.goBack();
  };
}

/** Filters the vouchers of one type by date, status, locks, parties, branch, and who prepared them. */
export const VoucherListFilterScreen = connectScreen(({ voucher, companies }) => ({
  filter: voucher.filter,
  branches: companies.branches,
  teamMembers: companies.teamMembers,
}))(Screen);
