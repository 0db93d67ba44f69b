import { AppStrings } from '@/resources/AppStrings';
import { tableReducer } from '@/services/tableReducer';
import type { VoucherListEntry } from './listTypes';

export interface PurchaseVouchersState {
  masterPaids: VoucherListEntry[];
  masterUnpaids: VoucherListEntry[];
  masterAll: VoucherListEntry[];
  error?: string;
  filter: { date: string; address: string };
}

declare module '@/services/state' {
  interface AppState {
    purchaseVouchers: PurchaseVouchersState;
  }
}

const initialState: PurchaseVouchersState = {
  masterPaids: [],
  masterUnpaids: [],
  masterAll: [],
  filter: { date: AppStrings.thisYear, address: AppStrings.allBranches },
};

/** Stays empty: the lists of purchases are in the `voucher` slice, like those of all other types. */
export const purchaseVouchersReducer = tableReducer(initialState, {});
