import { receiptPaymentReducer } from './receiptPaymentReducer';
import type { ReceiptPaymentVoucherDraft } from '../types';

declare module '@/services/state' {
  interface AppState {
    paymentsVoucherSummary: ReceiptPaymentVoucherDraft;
  }
}

export const paymentsVoucherSummaryReducer = receiptPaymentReducer('PAYMENT', 'payment');
