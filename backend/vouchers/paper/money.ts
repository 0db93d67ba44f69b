import { uniq } from 'es-toolkit';

import { withDecimals } from '../../money';
import { grey, INNER, type Sheet } from '../../pdf/Sheet';
import { drawTotals } from './totals';
import { addressOf, day, gstinOf, labelled, stateOf, type Voucher } from './wording';

/** Draws a receipt or payment: the party, the payment method and the settled vouchers. */
export const drawMoney = (sheet: Sheet, voucher: Voucher): void => {
  const { type, party, accountList = [], voucherList = [], transaction, paymentMethod } = voucher;
  const half = INNER / 2;
  // A particular with a minus amount is a discount, say, which nobody has paid.
  const names = uniq(accountList.filter(({ amount = 0 }) => amount >= 0).map(({ name }) => name));
  sheet.blocks([
    {
      from: 0,
      width: half - 12,
      lines: [
        { text: type === 'receipt' ? 'Received from' : 'Paid to', colour: grey, size: 7.5 },
        { text: party?.name ?? names.join(', '), isBold: true, size: 9.5 },
        party ? addressOf(party) : '',
        labelled('State', stateOf(party?.state)),
        labelled('GSTIN', gstinOf(party?.gstin, party?.gstPartyType)),
      ],
    },
    {
      from: half,
      width: half,
      lines: [
        { text: 'Number and date', colour: grey, size: 7.5 },
        { text: `${voucher.voucherNo},  ${day(voucher.issueDate)}`, isBold: true, size: 9.5 },
        labelled('Paid by', transaction?.transactionType ?? paymentMethod),
        labelled('Reference', transaction?.transactionRefNo),
        labelled('Account', voucher.refAccountName),
      ],
    },
  ]);
  sheet.gap(10);

  const amount = { width: 110, alignRight: true };
  sheet.table({
    columns: [
      { title: 'Particulars', width: INNER - 110 },
      { title: 'Amount', ...amount },
    ],
    rows: accountList.map((line) => [[String(line.name ?? '')], [withDecimals(line.amount ?? 0)]]),
  });
  if (voucherList.length) {
    sheet.gap(8);
    sheet.table({
      columns: [
        { title: 'Settled voucher', width: INNER - 330 },
        { title: 'Date', width: 110 },
        { title: 'Its amount', ...amount },
        { title: 'Settled', ...amount },
      ],
      rows: voucherList.map((settled) => [
        [String(settled.voucherNo ?? '')],
        [day(settled.issueDate)],
        [withDecimals(settled.debit || settled.credit)],
        // A note reduces what has to be paid for the invoices, so its amount is negative.
        [withDecimals(settled.isDebit === (type === 'receipt') ? settled.amount : -settled.amount)],
      ]),
    });
  }
  drawTotals(sheet, voucher, [['Total', `₹ ${withDecimals(voucher.billFinalAmount)}`]]);
};
