import { omit, pick } from 'es-toolkit';
import { stackUpTo } from '@/navigation/stackUpTo';
import { ActionTypes } from '@/services/ActionTypes';
import type { Action, AppState } from '@/services/state';
import { clearingTypes } from './clearDraft';

/**
 * All that is kept of the voucher on screen: its draft, whatever its family, and what its screens keep beside it. Parties
 * and items can be entered in passing, while the form of another one may lie below the voucher.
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
  /** The id of the screen that shows it; none while no voucher is open. */
  screen?: string;
  /** Replies find the draft by it. A draft that begins anew gets another one. */
  number: number;
}

/** The vouchers that are open, one over the other. The drafts of the uppermost one are the slices themselves. */
export interface OpenDrafts extends OpenVoucher {
  covered: (OpenVoucher & { drafts: Drafts })[];
  /** How many numbers have been given. */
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
 * Opening a voucher lays its drafts over those below, closing it brings these back as they were. An action that is meant
 * for one draft reaches it also when it is covered, and nothing when it has been left.
 */
export const overlaying =
  (reduce: (state: Partial<AppState> | undefined, action: Action) => AppState) =>
  (given: Partial<AppState> | undefined, action: Action): AppState => {
    // After a sign-out nothing is open, and the first of all actions finds nothing at all.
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
  /** The voucher has been put into the drafts already, as when it is combined of others. */
  isFilled?: boolean;
}

export const openDraft = (opening: Opening) => ({ type: OPEN_DRAFT, payload: opening });
export const closeDraft = (screen: string) => ({ type: CLOSE_DRAFT, payload: { screen } });

/** The drafts of the voucher to which the screen belongs, whether or not another one lies over it. */
export const draftsOf = (state: AppState, screen: string): Drafts => {
  const summary = stackUpTo(state.nav.routes, screen).findLast(({ isApart }) => isApart);
  return state.openDrafts.covered.find((below) => below.screen === (summary?.id ?? screen))?.drafts ?? state;
};

/**
 * Remembers the draft that is open now. A reply that comes late changes that one or none: `read` gives it as it then is,
 * or nothing once it has been left, and `change` turns an action into one that is meant for it alone.
 */
export const openDraftNow = (getState: () => AppState) => {
  const { number } = getState().openDrafts;
  return {
    number,
    read: (): Drafts | undefined => {
      const state = getState();
      const { openDrafts } = state;
      return openDrafts.number === number ? state : openDrafts.covered.find((below) => below.number === number)?.drafts;
    },
    change: <Change extends Action>(action: Change): Change => ({ ...action, draft: number }),
  };
};

export type OpenDraft = ReturnType<typeof openDraftNow>;
