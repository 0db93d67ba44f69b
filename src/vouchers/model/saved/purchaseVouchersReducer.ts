import { AppStrings } from '@/resources/AppStrings';
import { tableReducer } from '@/services/tableReducer';
import type { VoucherListEntry } from './listTypes';

/** The purchase vouchers by their status, with a filter of their own. */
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

/** Stays empty: purchases are listed like every other voucher type. */
export const purchaseVouchersReducer = tableReducer(initialState, {});
