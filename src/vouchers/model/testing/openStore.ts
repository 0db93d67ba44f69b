import type { Reducer } from '@reduxjs/toolkit';
import { companiesReducer } from '@/company/companiesReducer';
import { partiesReducer } from '@/parties/partiesReducer';
import { recordingStore } from '@/services/testing/recordingStore';
import { openDraftsReducer, withDraftStack } from '../drafts/openDrafts';
import { searchReducer } from '../saved/searchReducer';
import { voucherReducer } from '../saved/voucherReducer';

/**
 * Creates a store with the slices that the voucher actions read, and with any others in `more`. `actions` lists every
 * action that has reached the reducers.
 */
export const openStore = (more: Record<string, Reducer> = {}) =>
  recordingStore(
    {
      companies: companiesReducer,
      openDrafts: openDraftsReducer,
      parties: partiesReducer,
      search: searchReducer,
      voucher: voucherReducer,
      ...more,
    },
    withDraftStack,
  );
