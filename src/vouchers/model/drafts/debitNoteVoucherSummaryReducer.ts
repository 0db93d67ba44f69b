declare module '@/services/state' {
  interface AppState {
    /** Stays empty: debit notes are composed in `creditNoteVoucherSummary`. */
    debitNoteVoucherSummary: Record<string, never>;
  }
}

const nothing = {};

export const debitNoteVoucherSummaryReducer = (state: Record<string, never> = nothing): Record<string, never> => state;
