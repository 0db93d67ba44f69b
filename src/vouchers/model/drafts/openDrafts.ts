import { omit, pick } from 'es-toolkit';
import { stackUpTo } from '@/navigation/stackUpTo';
import { ActionTypes } from '@/services/ActionTypes';
import type { Action, AppState } from '@/services/state';
import { clearingTypes } from './clearDraft';

/**
 * The slices of the store that belong to the voucher on screen: the drafts of all types, and what its screens store
 * besides. The forms of parties and items are included, because the user can add one while composing a voucher and may
 * have another such form open below it.
 */
const SLICES = [
  'purchaseVoucherSummary',
  'creditNoteVoucherSummary',
  'debitNoteVoucherSummary',
  'receiptVoucherSummary',
  'paymentsVoucherSummary',
  'journalVoucherReducer',
  'voucherItems',
  'receipt',
  'addReceiptParticularsReducer',
  'addPartyDetailReducer',
  'itemCreation',
] as const;

export type Drafts = Pick<AppState, (typeof SLICES)[number]>;

interface OpenVoucher {
  /** The id of the voucher's summary screen; absent while no voucher is open. */
  screen?: string;
  /**
   * Identifies the draft. It changes when the draft is emptied, so that late replies for the old content are ignored.
   */
  number: number;
}

/**
 * The open vouchers: the user can open one on top of another. The slices contain the drafts of the top one, `covered`
 * those of the others.
 */
export interface OpenDrafts extends OpenVoucher {
  covered: (OpenVoucher & { drafts: Drafts })[];
  /** The highest `number` that a draft has had so far. */
  count: number;
}

declare module '@/services/state' {
  interface AppState {
    openDrafts: OpenDrafts;
  }
}

const { OPEN_DRAFT, CLOSE_DRAFT } = ActionTypes.openDrafts;

const initialState: OpenDrafts = { number: 0, covered: [], count: 0 };

export const openDraftsReducer = (state: OpenDrafts = initialState, { type }: Action): OpenDrafts =>
  clearingTypes.has(type) ? { ...state, number: state.count + 1, count: state.count + 1 } : state;

/**
 * Sets the drafts of a voucher aside when another one is opened on top of it, and restores them when that one is
 * closed. An action with the number of a draft in `draft` changes only that draft, even if it is covered, and does
 * nothing if the draft no longer exists.
 */
export const withDraftStack =
  (reduce: (state: Partial<AppState> | undefined, action: Action) => AppState) =>
  (given: Partial<AppState> | undefined, action: Action): AppState => {
    // There is no state at the very first action and after a sign-out.
    if (!given?.openDrafts) return reduce(given, action);
    const state = given as AppState;
    const { openDrafts } = state;
    const { covered, count, ...shown } = openDrafts;

    if (action.type === OPEN_DRAFT) {
      const { screen, isFilled } = action.payload as Opening;
      const below = { ...shown, drafts: pick(state, SLICES) };
      const empty = reduce(omit(state, SLICES), action);
      const opened = { screen, number: count + 1, count: count + 1 };
      return isFilled
        ? { ...state, openDrafts: { ...opened, covered: [...covered, { ...below, drafts: pick(empty, SLICES) }] } }
        : { ...empty, openDrafts: { ...opened, covered: [...covered, below] } };
    }
    if (action.type === CLOSE_DRAFT) {
      const { screen } = action.payload as Opening;
      const uppermost = covered.at(-1);
      if (screen !== shown.screen || !uppermost) {
        return { ...state, openDrafts: { ...openDrafts, covered: covered.filter((below) => below.screen !== screen) } };
      }
      const { drafts, ...next } = uppermost;
      return { ...state, ...drafts, openDrafts: { ...next, covered: covered.slice(0, -1), count } };
    }

    if (action.draft === undefined || action.draft === shown.number) return reduce(state, action);
    const changed = covered.map((below) =>
      below.number === action.draft
        ? { ...below, drafts: pick(reduce({ ...state, ...below.drafts }, action), SLICES) }
        : below,
    );
    return { ...state, openDrafts: { ...openDrafts, covered: changed } };
  };

interface Opening {
  screen: string;
  /**
   * Set if the drafts already contain the new voucher, such as one combined from estimations. They are not emptied
   * then.
   */
  isFilled?: boolean;
}

export const openDraft = (opening: Opening) => ({ type: OPEN_DRAFT, payload: opening });
export const closeDraft = (screen: string) => ({ type: CLOSE_DRAFT, payload: { screen } });

/** The drafts of the voucher to which the screen belongs, even if another voucher is open on top of it. */
export const draftsOf = (state: AppState, screen: string): Drafts => {
  const summary = stackUpTo(state.nav.routes, screen).findLast(({ isVoucher }) => isVoucher);
  return state.openDrafts.covered.find((below) => below.screen === (summary?.id ?? screen))?.drafts ?? state;
};

/**
 * Remembers which draft is open now, so that a late reply can only change this one. `read` returns its current state,
 * or undefined if it no longer exists. `scopeAction` makes an action change only this draft.
 */
export const getDraftHandle = (getState: () => AppState) => {
  const { number } = getState().openDrafts;
  return {
    number,
    read: (): Drafts | undefined => {
      const state = getState();
      const { openDrafts } = state;
      return openDrafts.number === number ? state : openDrafts.covered.find((below) => below.number === number)?.drafts;
    },
    scopeAction: <Change extends Action>(action: Change): Change => ({ ...action, draft: number }),
  };
};

export type DraftHandle = ReturnType<typeof getDraftHandle>;
