import { expect, it, test, vi } from 'vitest';
import { navigationActions } from '@/navigation/navigationActions';
import { shownRoute } from '@/navigation/shownRoute';
import { openLink } from '@/platform/openLink';
import { onNotificationTap, type MessageData } from '@/platform/pushMessages';
import { globalActions } from '@/services/globalActions';
import { fakeServer } from '@/services/testing/fakeServer';
import { createAppStore } from './createAppStore';
import { openTappedNotifications } from './openTappedNotifications';

vi.mock('@/platform/pushMessages');
vi.mock('@/platform/openLink', () => ({ openLink: vi.fn(async () => undefined) }));
vi.mock('@/platform/keyValueStore', () => {
  const store = { read: async () => ({ SELECTED_COMPANY_ID: 'c1' }) };
  return { plainStore: store, secretStore: store };
});

const start = (type = 'receipt') => {
  const sent = fakeServer(({ url }) =>
    url.includes('/vouchers/selected/') ? { data: [{ type, voucherNo: 'RE-1', billFinalAmount: 50 }] } : {},
  );
  const store = createAppStore();
  let tap: (data: MessageData) => void = () => undefined;
  vi.mocked(onNotificationTap).mockImplementation(async (answer) => {
    tap = answer;
  });
  void openTappedNotifications(store);
  return { store, sent, tap: (data: MessageData) => tap(data), shown: () => shownRoute(store.getState().nav) };
};

const settled = () => new Promise((done) => setTimeout(done, 50));

it('opens the voucher of a notification only once a company is open', async () => {
  const { store, sent, tap, shown } = start();
  tap({ type: 'voucher', voucherId: 'v1' });
  store.dispatch(navigationActions.showCompaniesListScreen());
  await settled();
  expect(sent).toEqual([]);

  store.dispatch(navigationActions.showHomeScreen());
  await vi.waitFor(() => expect(shown().routeName).toBe('ReceiptVoucherSummary'), { timeout: 20_000 });
  expect(shown().params).toMatchObject({ mode: 'VIEW', voucherType: 'RECEIPT', selectedVoucherId: 'v1' });
});

it('forgets a tapped notification when the user signs out', async () => {
  const { store, sent, tap, shown } = start();
  tap({ type: 'voucher', voucherId: 'v1' });
  store.dispatch(globalActions.logout());
  store.dispatch(navigationActions.showHomeScreen());
  await settled();
  expect([sent, shown().routeName]).toEqual([[], 'ItemsTabScreen']);
});

test('an advertisement opens at once, without an open company', () => {
  start().tap({ type: 'marketing', uri: 'https://example.in/offer' });
  expect(openLink).toHaveBeenCalledWith('https://example.in/offer');
});
