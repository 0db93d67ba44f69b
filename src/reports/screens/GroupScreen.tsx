import { navigationActions } from '@/navigation/navigationActions';
import type { Navigation } from '@/navigation/types';
import { AppStrings } from '@/resources/AppStrings';
import type { Callbacks, Task } from '@/services/task';
import type { DateRange } from '@/utils/timeFilter';
import { entriesOf, findBelow, labelOf } from '../accountGroups';
import { GroupRow, TotalRow } from '../components/GroupRow';
import { ReportTable } from '../components/ReportTable';
import { periodOfGroup, reportRangeOf } from '../timePeriod';
import type { AccountGroupNode } from '../types';
import { type StatementProps, StatementScreen } from './StatementScreen';

interface GroupParams {
  title: string;
  /** Title of the statement's tab on which the group is listed. */
  mainHeader: string;
  /** Path of the group that was opened from the statement. */
  titlePath: string;
  /** Path of the group on screen, if it is one below the opened group. */
  entryPath?: string;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    BalanceSheetDetails: GroupParams;
    ProfitLossDetailScreen: GroupParams;
  }
}

interface GroupProps extends StatementProps {
  navigation: Navigation<GroupParams>;
  /** The group that was opened from the statement, with everything below it. */
  opened: AccountGroupNode;
  fetchGroup: (request: DateRange & Callbacks & { mainKey: string; key: string }) => Task;
  totalPrefix: string;
}

/**
 * A tap on an account opens its statement, and a tap on a group its entries. "Change in Stock" has neither, nor have the
 * items of the closing stock.
 */
const canOpen = (node: AccountGroupNode) =>
  node.accountGroup ? entriesOf(node).length > 0 : !node.path.endsWith('closing-stock');

/**
 * Lists the entries of one group of the balance sheet or of profit and loss. A tap opens a group in the same way, or
 * the statement of an account.
 */
export class GroupScreen extends StatementScreen<GroupProps> {
  override render() {
    const { opened, totalPrefix } = this.props;
    const entryPath = this.getNavigationParam('entryPath');
    const group = entryPath ? findBelow(opened, entryPath) : opened;
    return this.renderStatement(
      this.getNavigationParam('title'),
      this.hasFigures() ? (
        <>
          <ReportTable
            data={entriesOf(group).filter(labelOf)}
            renderItem={({ item }) => (
              <GroupRow node={item} onPress={canOpen(item) ? () => this.open(item) : undefined} />
            )}
          />
          <TotalRow amount={`${totalPrefix}${group.totalValue}`} fixed name={AppStrings.Total} />
        </>
      ) : (
        this.renderLoaderView()
      ),
    );
  }

  protected override fetch(request: DateRange & Callbacks) {
    const mainKey = this.getNavigationParam('mainHeader');
    return this.props.fetchGroup({ ...request, mainKey, key: this.getNavigationParam('titlePath') });
  }

  private open(entry: AccountGroupNode) {
    const { dispatch, navigation, statement } = this.props;
    const { routeName, params } = navigation.state;
    if (entry.accountGroup) {
      navigation.navigate(routeName, { ...params, title: entry.accountGroup, entryPath: entry.path });
      return;
    }
    dispatch(
      navigationActions.showAccountStatement({
        title: AppStrings.accountStatement,
        statementType: AppStrings.allAccounts,
        accountId: entry.id,
        accountName: labelOf(entry),
        filter: { date: reportRangeOf(periodOfGroup(this.getNavigationParam('titlePath'), statement.date)) },
      }),
    );
  }
}
