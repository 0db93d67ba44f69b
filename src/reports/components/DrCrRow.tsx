import { DrCrAmountCell } from './DrCrAmountCell';
import { ReportCell } from './ReportCell';
import { reportStyles } from './reportStyles';
import { ReportTableRow } from './ReportTableRow';

interface DrCrRowProps {
  name: string;
  debit: number;
  credit: number;
  fixed?: boolean;
  disabled?: boolean;
  onPress?: () => void;
}

/** A table row with a name in the first column, and the debit and credit amounts in the second. */
export const DrCrRow = ({ name, debit, credit, fixed, disabled, onPress }: DrCrRowProps) => (
  <ReportTableRow fixed={fixed} onPress={onPress}>
    <ReportCell disabled={disabled} fixed={fixed} name={name} style={reportStyles.table60Width} />
    <DrCrAmountCell credit={credit} debit={debit} style={reportStyles.table40Width} />
  </ReportTableRow>
);
