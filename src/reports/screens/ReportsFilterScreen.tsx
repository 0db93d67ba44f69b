import { companiesActions } from '@/company/companiesActions';
import type { Branch, CompanySettings } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import type { Party } from '@/parties/types';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import type { AppDispatch } from '@/services/state';
import { ChosenEntries } from '@/ui/filters/ChosenEntries';
import { FilterCheck } from '@/ui/filters/FilterCheck';
import { FilterSection } from '@/ui/filters/FilterSection';
import { ManyChoice } from '@/ui/filters/ManyChoice';
import { isWholePeriod, PeriodChoice } from '@/ui/filters/PeriodChoice';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { AppImages } from '@/ui/images/AppImages';
import type { FilterPeriod } from '@/utils/timeFilter';
import { reportsActions } from '../reportsActions';
import {
  IN_PROGRESS_OPTIONS,
  INWARD_OUTWARD_OPTIONS,
  type ReportOption,
  type ReportsFilter,
  yearOf,
} from '../reportsFilterReducer';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    /**
     * `reportType` is the report's title and decides which filters are offered. Lists that follow the shared filter
     * need no `postFilterAction`.
     */
    ReportsFilterScreen: { reportType: string; postFilterAction?: () => void };
  }
}

interface Props extends ScreenProps<'ReportsFilterScreen'> {
  dispatch: AppDispatch;
  filter: ReportsFilter;
  branches: Branch[];
  settings: CompanySettings;
  voucherTypes: ConfigurationEntry[];
}

interface State extends ScreenState {
  /** The choices made so far. APPLY stores them. */
  chosen: ReportsFilter;
}

type Section = 'date' | 'inProgress' | 'voucherType' | 'inwardOutward' | 'parties' | 'branches';

const sections: Record<string, Section[]> = {
  [AppStrings.dayBook]: ['date', 'inProgress', 'voucherType'],
  [AppStrings.allAccounts]: ['date', 'inProgress'],
  [AppStrings.accountStatement]: ['date', 'inProgress'],
  [AppStrings.partyStatement]: ['date', 'branches'],
  [AppStrings.itemStatement]: ['date', 'inProgress', 'inwardOutward', 'parties', 'branches'],
};

const ALL_TYPES = { key: 'X', value: 'All' };

/** `PeriodChoice` identifies the financial year by its title alone. Its dates are only needed for requests. */
const withoutDaysOfYear = (period: FilterPeriod) =>
  period.title === AppStrings.year ? { title: period.title } : period;

const toggled = (chosen: ReportOption[], options: readonly ReportOption[], pressed: ReportOption) =>
  options.filter(({ key }) => (key === pressed.key) !== chosen.some((option) => option.key === key));

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, chosen: this.props.filter };

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch } = this.props;
    // Without these lists some filters are missing, so tell the user if they could not be loaded.
    const callbacks = { onFailure: this.showErrorUI };
    dispatch(configurationActions.getVoucherTypes(callbacks));
    dispatch(companiesActions.getBranches(callbacks));
  }

  override render() {
    const shown = sections[this.getNavigationParam('reportType')] ?? ['date'];
    return this.renderForm(
      {
        title: AppStrings.filters,
        action: AppStrings.apply,
        onAction: this.apply,
        leavesWithoutAsking: true,
        rightComponents: <NavBarTextButton onPress={this.reset} title={AppStrings.reset.toUpperCase()} />,
      },
      shown.map((section) => this.renderers[section]()),
    );
  }

  private choose = (change: Partial<ReportsFilter>) =>
    this.setState(({ chosen }) => ({ chosen: { ...chosen, ...change } }));

  private choosePeriod = (period: FilterPeriod) => {
    const isYear = period.title === AppStrings.year;
    this.choose({ date: isYear ? yearOf(this.props.settings) : period });
  };

  private renderers: Record<Section, () => React.ReactNode> = {
    date: () => (
      <FilterSection key="date" title="Issue date">
        <PeriodChoice onChange={this.choosePeriod} period={withoutDaysOfYear(this.state.chosen.date)} />
      </FilterSection>
    ),
    inProgress: () => this.renderOptions('inProgress', 'In-progress Sales', IN_PROGRESS_OPTIONS),
    inwardOutward: () => this.renderOptions('inwardOutward', 'Inward / Outward', INWARD_OUTWARD_OPTIONS),
    voucherType: () => {
      const { voucherTypes } = this.props;
      const { voucherType = ALL_TYPES } = this.state.chosen;
      return (
        <FilterSection key="voucherType" title={AppStrings.voucherType}>
          {voucherTypes.length > 0 &&
            [ALL_TYPES, ...voucherTypes].map((type) => (
              <FilterCheck
                isChecked={type.value === voucherType.value}
                key={type.key}
                onPress={() => this.choose({ voucherType: type === ALL_TYPES ? undefined : type })}
                title={type.value}
              />
            ))}
        </FilterSection>
      );
    },
    parties: () => (
      <FilterSection key="parties" title="Parties">
        <ChosenEntries
          onChange={(parties) => this.choose({ parties })}
          onPress={this.pickParty}
          entries={this.state.chosen.parties ?? []}
          icon={AppImages.PLUS_BLACK}
          prompt={AppStrings.selectParty}
        />
      </FilterSection>
    ),
    branches: () => (
      <FilterSection key="branches" title={AppStrings.branches}>
        <ManyChoice
          allTitle={AppStrings.allBranches}
          chosen={this.state.chosen.branches}
          entries={this.props.branches.map(({ id, name }) => ({ id, value: name }))}
          onChange={(branches) => this.choose({ branches })}
        />
      </FilterSection>
    ),
  };

  private renderOptions(field: 'inProgress' | 'inwardOutward', title: string, options: readonly ReportOption[]) {
    const chosen = this.state.chosen[field];
    return (
      <FilterSection key={field} title={title}>
        {options.map((option) => (
          <FilterCheck
            isChecked={chosen.some(({ key }) => key === option.key)}
            key={option.key}
            onPress={() => this.choose({ [field]: toggled(chosen, options, option) })}
            title={option.title}
          />
        ))}
      </FilterSection>
    );
  }

  private pickParty = () =>
    this.props.dispatch(
      navigationActions.showPartySearchScreen({
        partyList: this.state.chosen.parties,
        onRowSelect: (party: Party) => this.choose({ parties: [party] }),
      }),
    );

  private apply = () => {
    const { chosen } = this.state;
    if (!isWholePeriod(chosen.date)) return this.showErrorUI(AppStrings.selectBothDates);
    this.props.dispatch(reportsActions.applyFilter(chosen, this.getNavigationParam('postFilterAction')));
    this.goBack();
  };

  private reset = () => {
    this.props.dispatch(reportsActions.resetFilter(this.getNavigationParam('postFilterAction')));
    this.goBack();
  };
}

/** Filters a report by period. Each report adds its own filters, such as branches or parties. */
export const ReportsFilterScreen = connectScreen(({ reportsFilter, companies, configuration }) => ({
  filter: reportsFilter,
  branches: companies.branches,
  settings: companies.companySettings,
  voucherTypes: configuration.voucherTypes,
}))(Screen);
