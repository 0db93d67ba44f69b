import { AppStrings } from '@/resources/AppStrings';
import { convertToCurrency } from '@/utils/format';
import { SummaryRow } from '../../../components/SummaryRow';
import { TotalAmountRow } from '../../../components/TotalAmountRow';
import type { CreditDebitNoteVoucherDraft } from '../../../model/types';

/** Charges, tax, round-off and total of a note. Amounts of 0 are left out. */
export const ReturnTotals = ({ note }: { note: CreditDebitNoteVoucherDraft }) => {
  const parts = [
    ...note.otherCharges,
    { name: AppStrings.totalTax, amount: note.billTaxAmount },
    ...note.otherChargesAfterTax,
    { name: AppStrings.roundingOff, amount: note.adjustments },
  ];
  return (
    <>
      {parts.map(({ name, amount }, index) =>
        Number(amount) ? <SummaryRow key={index} label={name} value={`Rs.${convertToCurrency(amount)}`} /> : null,
      )}
      <TotalAmountRow finalBillAmount={convertToCurrency(note.billFinalAmount)} />
    </>
  );
};
