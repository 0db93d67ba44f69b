import type { Block, Sheet } from '../../pdf/Sheet';
import { inWords, type Voucher } from './wording';

export const drawTotals = (sheet: Sheet, voucher: Voucher, totals: [label: string, amount: string][]): void => {
  const { billFinalAmount, narration = '' } = voucher;
  const remark: Block = narration ? [{ text: ' ', size: 4 }, { text: 'Narration', isBold: true }, narration] : [];
  // A long narration takes the whole width, and more pages if necessary.
  const isShort = narration.length < 250 && narration.split('\n').length < 6;
  sheet.totals(totals, [
    { text: 'Amount in words', isBold: true },
    inWords(billFinalAmount),
    ...(isShort ? remark : []),
  ]);
  if (!isShort) sheet.paragraph(remark);
};
