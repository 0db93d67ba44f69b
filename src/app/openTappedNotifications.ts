import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { openLink } from '@/platform/openLink';
import { type MessageData, onNotificationTap } from '@/platform/pushMessages';
import { AppConstants } from '@/resources/AppConstants';
import { createResetCheck } from '@/services/resets';
import type { AppDispatch, AppState } from '@/services/state';

export interface Store {
  dispatch: AppDispatch;
  getState: () => AppState;
  subscribe: (listener: () => void) => () => void;
}

const { MARKETING, VOUCHER } = AppConstants.FCM_NOTIFICATION_TYPE;

/**
 * Opens what a tapped notification is about. A voucher opens only once the user has opened a company. The stored token
 * would be enough to load it, but the user may not have entered the company's password yet.
 */
export const openTappedNotifications = (store: Store): Promise<void> => {
  let waiting: { voucherId: string; isSameUser: () => boolean } | undefined;

  const openWaiting = () => {
    if (!waiting || !isCompanyOpen(store.getState())) return;
    const { voucherId, isSameUser } = waiting;
    waiting = undefined;
    if (!isSameUser()) return;
    void import('./openPushedVoucher').then(({ openPushedVoucher }) => store.dispatch(openPushedVoucher(voucherId)));
  };
  store.subscribe(openWaiting);

  return onNotificationTap(({ type, uri, voucherId }: MessageData) => {
    if (type === MARKETING && typeof uri === 'string') openLink(uri).catch(() => undefined);
    if (type !== VOUCHER || typeof voucherId !== 'string') return;
    waiting = { voucherId, isSameUser: createResetCheck('user') };
    openWaiting();
  });
};
