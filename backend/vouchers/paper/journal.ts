import { withDecimals } from '../../money';
import { grey, INNER, type Sheet } from '../../pdf/Sheet';
import { drawTotals } from './totals';
import { day, type Voucher } from './wording';

/** Draws the lines of a journal in the order in which they were entered. */
export const drawJournal = (sheet: Sheet, voucher: Voucher): void => {
  const { accountList = [], debitTotalAmount: total = 0 } = voucher;
  sheet.blocks([
    {
      from: 0,
      width: INNER,
      lines: [
        { text: 'Number and date', colour: grey, size: 7.5 },
        { text: `${voucher.voucherNo},  ${day(voucher.issueDate)}`, isBold: true, size: 9.5 },
      ],
    },
  ]);
  sheet.gap(10);
  const side = (amount = 0) => [amount ? withDecimals(amount) : ''];
  sheet.table({
    columns: [
      { title: 'Account', width: INNER - 220 },
      { title: 'Debit', width: 110, alignRight: true },
      { title: 'Credit', width: 110, alignRight: true },
    ],
    rows: accountList.map((line) => [
      [
        String(line.name ?? ''),
        { text: 'description' in line ? String(line.description ?? '') : '', colour: grey, size: 7.5 },
      ],
      side(line.debitAmount),
      side(line.creditAmount),
    ]),
  });
  drawTotals(sheet, { ...voucher, billFinalAmount: total }, [['Total', `₹ ${withDecimals(total)}`]]);
};
