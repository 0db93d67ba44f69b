import { StyleSheet } from 'react-native';
import { labelOf } from '../accountGroups';
import type { AccountGroupNode } from '../types';
import { ReportCell, ReportSmallCell } from './ReportCell';
import { reportStyles } from './reportStyles';
import { ReportTableRow } from './ReportTableRow';

interface GroupRowProps {
  node: AccountGroupNode;
  /** Absent when there is nothing below the group or account. */
  onPress?: () => void;
}

/** Shows a group or an account with its total. */
export const GroupRow = ({ node, onPress }: GroupRowProps) => (
  <ReportTableRow onPress={onPress}>
    <ReportSmallCell name={labelOf(node)} style={reportStyles.table60Width} />
    <ReportCell name={`Rs.${node.totalValue}`} style={reportStyles.table40Width} />
  </ReportTableRow>
);

/** An indented row for an entry listed below its group. */
export const SubGroupRow = ({ node }: { node: AccountGroupNode }) => (
  <ReportTableRow>
    <ReportSmallCell name={labelOf(node)} style={[reportStyles.table60Width, styles.indented]} />
    <ReportSmallCell name={`Rs.${node.totalValue}`} style={reportStyles.table40Width} />
  </ReportTableRow>
);

export const TotalRow = ({ name, amount, fixed }: { name: string; amount: string; fixed?: boolean }) => (
  <ReportTableRow fixed={fixed}>
    <ReportCell fixed={fixed} name={name} style={reportStyles.table60Width} />
    <ReportCell fixed={fixed} name={amount} style={reportStyles.table40Width} />
  </ReportTableRow>
);

const styles = StyleSheet.create({ indented: { paddingLeft: 20 } });
