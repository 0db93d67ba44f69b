import type { PageSource } from '@/services/paging';
import type { ReferenceVoucher } from '../../model/types';
import { addCreditNoteVoucherActions } from './addCreditNoteVoucherActions';

/** The bills that a note can refer to. All hits of a search come as one page. */
export const referencePages: PageSource<ReferenceVoucher, { searchString: string; voucherType: 'sales' | 'purchase' }> =
  {
    load: addCreditNoteVoucherActions.searchVoucherByString,
    pagesOf: ({ creditNoteVoucherSummary: { salesPurchaseVoucherRefList, refListLoadedBy } }) => ({
      rows: salesPurchaseVoucherRefList,
      totalPages: 1,
      loadedBy: refListLoadedBy,
    }),
  };
