import { useState } from 'react';
import { AppStrings } from '@/resources/AppStrings';
import type { CommonListProps } from '@/ui/lists/CommonList';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import { emptyListText } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import { entriesOf, labelOf } from '../accountGroups';
import type { AccountGroupNode } from '../types';
import { GroupRow, SubGroupRow, TotalRow } from './GroupRow';
import { ReportTable } from './ReportTable';

/** One side of a financial statement, such as the assets. Each side has its own tab. */
export interface StatementSide {
  title: string;
  /** The total of the last section stays visible below the list. */
  sections: { groups: AccountGroupNode[]; total: number }[];
}

interface StatementSidesProps extends Pick<CommonListProps<unknown>, 'failure' | 'isRefreshing' | 'onRefresh'> {
  sides: StatementSide[];
  /** Whether the loaded figures belong to the chosen period. */
  hasFigures: boolean;
  /** Opens a group that has entries, with the title of its side. */
  onOpen: (group: AccountGroupNode, side: string) => void;
  /** The net profit or loss of the period. */
  result?: AccountGroupNode;
}

const PROFIT_AND_LOSS = 'Profit & Loss A/C';

const totalText = (total: number) => `Rs. ${total}`;

/** Shows the two sides of the balance sheet, or of profit and loss, on two tabs. */
export const StatementSides = ({
  sides,
  hasFigures,
  onOpen,
  result,
  failure,
  isRefreshing,
  onRefresh,
}: StatementSidesProps) => {
  const [selected, setSelected] = useState(0);
  const { title, sections } = sides[selected];
  const last = sections.length - 1;
  const rows = sections.flatMap(({ groups, total }, index) => [
    ...groups.filter(labelOf),
    ...(index < last ? [total] : []),
  ]);

  const renderRow = ({ item }: { item: AccountGroupNode | number }) => {
    if (typeof item === 'number') return <TotalRow amount={totalText(item)} name={AppStrings.Total} />;
    if (item.accountGroup === PROFIT_AND_LOSS) return <ResultRows node={item} />;
    const canOpen = entriesOf(item).length > 0;
    return <GroupRow node={item} onPress={canOpen ? () => onOpen(item, title) : undefined} />;
  };

  return (
    <>
      <ReportTable
        data={hasFigures ? rows : []}
        enableRefresh
        failure={failure}
        isRefreshing={isRefreshing}
        key={title}
        keyExtractor={(row, position) => (typeof row === 'number' ? `total ${position}` : row.id)}
        onRefresh={onRefresh}
        onRetry={onRefresh}
        renderItem={renderRow}
      />
      {hasFigures && <TotalRow amount={totalText(sections[last].total)} fixed name={AppStrings.Total} />}
      {hasFigures && result && <TotalRow amount={totalText(result.totalValue)} fixed name={PROFIT_AND_LOSS} />}
      <BottomTabBar onChangeTab={setSelected} tabItemType={TabItemTypeEnum.OnlyTitle} tabs={sides} />
    </>
  );
};

/** Shows the net profit or loss as a row of the balance sheet, followed by the entries that it consists of. */
const ResultRows = ({ node }: { node: AccountGroupNode }) => {
  const entries = entriesOf(node).filter(labelOf);
  return (
    <>
      <GroupRow node={node} />
      {entries.map((entry) => (
        <SubGroupRow key={entry.id} node={entry} />
      ))}
      {entries.length === 0 && <TextLabel style={emptyListText} text={AppStrings.dataNotFound} />}
    </>
  );
};
