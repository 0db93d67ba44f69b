import type { PageSource } from '@/services/paging';
import type { ReferenceVoucher } from '../../model/types';
import { addCreditNoteVoucherActions } from './addCreditNoteVoucherActions';

/** The vouchers that a note can refer to. All hits of a search come at once. */
export const referencePages: PageSource<ReferenceVoucher, { searchString: string; voucherType: 'sales' | 'purchase' }> =
  {
    load: addCreditNoteVoucherActions.searchVoucherByString,
    pagesOf: ({ creditNoteVoucherSummary: { salesPurchaseVoucherRefList, refListLoadedBy } }) => ({
      rows: salesPurchaseVoucherRefList,
      totalPages: 1,
      loadedBy: refListLoadedBy,
    }),
  };
