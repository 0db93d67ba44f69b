import { expect, it, vi } from 'vitest';
import { AnalyticsEvents, sendTrackEvent } from './analytics';

const { sent, device } = vi.hoisted(() => ({ sent: [] as string[], device: { USER_ID: null as string | null } }));
vi.mock('@/platform/keyValueStore', () => {
  const store = { read: async () => device };
  return { plainStore: store, secretStore: store };
});
vi.mock('@/platform/analyticsClient', () => ({
  openAnalytics: async () => {
    let identity = 'nobody';
    return {
      getDistinctId: async () => identity,
      identify: async (id: string) => {
        identity = id;
      },
      reset: () => {
        identity = 'nobody';
      },
      track: (...event: string[]) => sent.push([identity, ...event].join(' ')),
    };
  },
}));

it('reports each step under the signed-in user, and nothing before the sign-in', async () => {
  await sendTrackEvent(AnalyticsEvents.signInScreen);
  for (const userId of ['asha', 'asha', 'bina']) {
    device.USER_ID = userId;
    await sendTrackEvent(AnalyticsEvents.voucherScreen);
  }
  expect(sent).toEqual(['asha voucher-screen', 'asha voucher-screen', 'bina voucher-screen']);
});
