import { expect, test } from 'vitest';
import { navigationActions } from '@/navigation/navigationActions';
import { navigationReducer } from '@/navigation/navigationReducer';
import { shownRoute } from '@/navigation/shownRoute';
import { addPartyDetailReducer } from '@/parties/addPartyDetailReducer';
import type { Action } from '@/services/state';
import { receiptReducer } from '../../settlement/receipts/receiptReducer';
import { openStore } from '../testing/openStore';
import { clearDraft } from './clearDraft';
import { closeDraft, type DraftHandle, draftsOf, getDraftHandle, openDraft } from './openDrafts';
import { purchaseSalesVoucherEdits } from './purchaseSalesVoucherEdits';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';

const open = () => {
  const store = openStore({
    nav: navigationReducer,
    addPartyDetailReducer,
    purchaseVoucherSummary: purchaseVoucherSummaryReducer,
    receipt: receiptReducer,
  });
  const { dispatch, getState } = store;
  const write = (narration: string) => dispatch({ type: 'UPDATE_NARRATION_SALES', payload: narration });
  const settle = (id: string) => dispatch({ type: 'RECORDED_VOUCHER', payload: { id, amount: 5 } });
  const shown = (state = getState()) => [
    state.purchaseVoucherSummary.narration,
    ...state.receipt.recordedVouchers.map(({ id }) => id),
  ];
  return { dispatch, getState, write, settle, shown };
};

test('a voucher opened over another one starts empty and does not change that one or its screens', () => {
  const { dispatch, getState, write, settle, shown } = open();
  const show = (opening: Action) => {
    dispatch(opening);
    return shownRoute(getState().nav).id;
  };
  const showVoucher = () => {
    const screen = show(navigationActions.showPurchaseVoucherSummary({ mode: 'CREATE', voucherType: 'SALES' }));
    dispatch(openDraft({ screen }));
    return screen;
  };
  const nameParty = (name: string) =>
    dispatch({ type: 'ADD_PARTY_UPDATE_BASIC_DETAILS', payload: { name, aliasName: '', partyType: 'Customer' } });
  const party = () => getState().addPartyDetailReducer.basicData.name;
  show(navigationActions.showHomeScreen());
  nameParty('in a form below');
  const below = showVoucher();
  const lines = show(navigationActions.showVouchersItemsSummary({ voucherType: 'SALES' }));
  write('typed');
  settle('v1');
  const { purchaseVoucherSummary } = getState();

  const over = showVoucher();
  expect(shown()).toEqual(['']);
  write('other');
  settle('v2');
  nameParty('in passing');
  for (const screen of [below, lines]) {
    expect(shown({ ...getState(), ...draftsOf(getState(), screen) })).toEqual(['typed', 'v1']);
  }

  dispatch(closeDraft(over));
  expect(getState().purchaseVoucherSummary).toBe(purchaseVoucherSummary);
  expect(shown()).toEqual(['typed', 'v1']);
  dispatch(closeDraft(below));
  expect([...shown(), party()]).toEqual(['', 'in a form below']);
});

test('a late reply reaches its own draft, even if covered, and none once that was emptied or closed', () => {
  const { dispatch, getState, shown } = open();
  const reply = (draftHandle: DraftHandle, narration: string) =>
    dispatch(draftHandle.scopeAction({ type: 'UPDATE_NARRATION_SALES', payload: narration }));

  dispatch(openDraft({ screen: 'below' }));
  const below = getDraftHandle(getState);
  dispatch(openDraft({ screen: 'over' }));
  const over = getDraftHandle(getState);
  reply(below, 'for the one below');
  expect(shown()).toEqual(['']);
  expect(below.read()?.purchaseVoucherSummary.narration).toBe('for the one below');

  // When the user goes back several screens at once, the lower voucher is closed first.
  dispatch(closeDraft('below'));
  reply(below, 'too late');
  reply(over, 'in time');
  expect([below.read(), ...shown()]).toEqual([undefined, 'in time']);

  dispatch(clearDraft('SALES'));
  reply(over, 'too late');
  expect([over.read(), ...shown()]).toEqual([undefined, '']);
});

test('a purchase follows the GST registration of its own supplier even while another purchase covers it', () => {
  const { dispatch, getState } = open();
  const buyFrom = (id: string) =>
    dispatch({
      type: 'ADD_PARTY_DETAILS_PURCHASE',
      payload: { partyDetails: { id, name: id, gstBusinessType: 'unregistered' } },
    });
  const registration = () => getState().purchaseVoucherSummary.gstBusinessType;
  buyFrom('Dev Mills');
  const follow = dispatch(purchaseSalesVoucherEdits.followParty({ voucherType: 'PURCHASE' }));
  dispatch(openDraft({ screen: 'over' }));
  buyFrom('Jain Tex');
  follow({ gstBusinessType: 'regular' });
  expect(registration()).toBe('unregistered');
  dispatch(closeDraft('over'));
  expect(registration()).toBe('regular');
});

test('the screen that opens for a combined voucher keeps the draft', () => {
  const { dispatch, write, shown } = open();
  write('combined');
  dispatch(openDraft({ screen: 'combined', isFilled: true }));
  expect(shown()).toEqual(['combined']);
  dispatch(closeDraft('combined'));
  expect(shown()).toEqual(['']);
});
