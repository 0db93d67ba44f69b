import { type Draft as Proxied, original } from '@reduxjs/toolkit';
import { mapValues } from 'es-toolkit';
import { typeForVoucher } from '@/services/ActionTypes';
import { tableReducer } from '@/services/tableReducer';
import type { VoucherTypeKey } from '../voucherConfigurator';

interface DraftChanges<Draft> {
  /** Not called for actions without a payload. */
  edits: Record<string, (draft: Draft, payload: never) => Draft>;
  clears: Record<string, (draft: Draft) => Draft>;
}

/**
 * The reducer of a voucher draft. Its edits return a new draft instead of changing an Immer proxy: on a long voucher,
 * the proxy would take more time than the edit itself.
 */
export const draftReducer = <Draft extends object>(initialState: Draft, { edits, clears }: DraftChanges<Draft>) =>
  tableReducer(initialState, {
    ...mapValues(edits, (edit) => (state: Proxied<Draft>, payload: never) => {
      if (payload !== undefined) return edit(original(state) as Draft, payload);
    }),
    ...mapValues(clears, (clear) => (state: Proxied<Draft>) => clear(original(state) as Draft)),
  });

/**
 * Registers the changes for every voucher type that shares the draft: ADD_PARTY_DETAILS becomes ADD_PARTY_DETAILS_SALES
 * and so on.
 */
export const forVoucherTypes = <Change>(
  voucherTypes: readonly VoucherTypeKey[],
  changes: Record<string, Change>,
): Record<string, Change> =>
  Object.fromEntries(
    voucherTypes.flatMap((voucherType) =>
      Object.entries(changes).map(([constant, change]) => [typeForVoucher(constant, voucherType), change]),
    ),
  );
