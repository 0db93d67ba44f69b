import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { keepPushToken } from '@/services/keepPushToken';
import type { AppDispatch, AppState } from '@/services/state';
import { openTappedNotifications } from './openTappedNotifications';

/**
 * Handles push messages while the app runs, and renders nothing. Errors are ignored, because the user may have declined
 * push messages, or the build may lack them.
 */
export const PushNotificationHandler = () => {
  const { dispatch, getState, subscribe } = useStore<AppState>();
  useEffect(() => {
    keepPushToken().catch(() => undefined);
    openTappedNotifications({ dispatch: dispatch as AppDispatch, getState, subscribe }).catch(() => undefined);
  }, [dispatch, getState, subscribe]);
  return null;
};
