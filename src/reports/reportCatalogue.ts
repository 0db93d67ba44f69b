import type { ScreenName } from '@/navigation/screenList';
import { AppStrings } from '@/resources/AppStrings';
import type { SvgDrawing } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';

export interface ReportCatalogueEntry {
  id: number;
  name: string;
  /** The route of its screen. */
  navigate: ScreenName;
  svg: SvgDrawing;
}

export const sectionedAvailableReports: { title: string; data: ReportCatalogueEntry[] }[] = [
  {
    title: AppStrings.financialReports,
    data: [
      {
        id: 1,
        name: AppStrings.trialBalance,
        navigate: 'TrialBalanceScreen',
        svg: SvgIcons.trialBalanceReportIcon,
      },
      { id: 2, name: AppStrings.profitLoss, navigate: 'ProfitLossScreen', svg: SvgIcons.profitLossReportIcon },
      { id: 3, name: AppStrings.balanceSheet, navigate: 'BalanceSheetScreen', svg: SvgIcons.balanceSheetReportIcon },
    ],
  },
  {
    title: AppStrings.miscReports,
    data: [
      { id: 4, name: AppStrings.dayBook, navigate: 'DayBookScreens', svg: SvgIcons.dayBookReportIcon },
      { id: 5, name: AppStrings.allAccounts, navigate: 'AllAccountsScreen', svg: SvgIcons.allAccountReportIcon },
    ],
  },
];

// Column titles of the trial balance, of one of its groups, and of an account by month

export const trialBalanceHeader = ['Group Name', AppStrings.balance];
export const groupHeader = ['Capital Accounts', 'Debit & Credit'];
export const monthlyBalanceHeader = ['Month', 'Debit & Credit', AppStrings.closingBalance];
