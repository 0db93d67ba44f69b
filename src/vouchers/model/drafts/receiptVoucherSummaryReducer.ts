import { receiptPaymentReducer } from './receiptPaymentReducer';
import type { ReceiptPaymentVoucherDraft } from '../types';

declare module '@/services/state' {
  interface AppState {
    receiptVoucherSummary: ReceiptPaymentVoucherDraft;
  }
}

export const receiptVoucherSummaryReducer = receiptPaymentReducer('RECEIPT', 'receipt');
