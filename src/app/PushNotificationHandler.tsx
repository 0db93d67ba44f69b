import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { keepPushToken } from '@/services/keepPushToken';
import type { AppDispatch, AppState } from '@/services/state';
import { followNotifications } from './followNotifications';

/** Draws nothing: it lives as long as the app. Without push messages, by choice or by build, the app does all the rest. */
export const PushNotificationHandler = () => {
  const { dispatch, getState, subscribe } = useStore<AppState>();
  useEffect(() => {
    keepPushToken().catch(() => undefined);
    followNotifications({ dispatch: dispatch as AppDispatch, getState, subscribe }).catch(() => undefined);
  }, [dispatch, getState, subscribe]);
  return null;
};
