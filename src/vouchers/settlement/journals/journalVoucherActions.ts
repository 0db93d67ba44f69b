import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { Task } from '@/services/task';
import { edit, type WithVoucherType } from '../../model/drafts/draftEdit';
import { constructJournalVoucherPayload } from '../../model/payloads/constructJournalVoucherPayload';
import { type Saving, sendVoucher } from '../../model/saved/sendVoucher';
import type { JournalVoucherDraft, VoucherAccountLine } from '../../model/types';

type SavingJournal = Saving<JournalVoucherDraft>;

const { journalVoucher: types } = ActionTypes;

export const journalVoucherActions = {
  /** Replaces the line with the same key, or adds a new one. */
  addJournalItem: edit(types.ADD_ITEM_TO_LIST, ({ item }: WithVoucherType & { item: VoucherAccountLine }) => ({
    item,
  })),

  saveJournalVoucher: (saving: SavingJournal): Task =>
    sendVoucher({
      ...saving,
      toPayload: constructJournalVoucherPayload,
      toAction: () => ({ type: typeForVoucher(types.VOUCHER_SAVE_SUCCESS, saving.voucherType) }),
    }),
  updateJournalVoucher: (saving: SavingJournal & { voucherId: string }): Task =>
    sendVoucher({ ...saving, toPayload: constructJournalVoucherPayload }),
};
