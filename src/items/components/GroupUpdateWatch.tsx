import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { companiesActions, getTrackerIdDetails } from '@/company/companiesActions';
import { withItemGroup } from '@/company/trackers';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch, AppState } from '@/services/state';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** How often the app asks the backend whether an update has begun, and then for its progress. */
const CHECK_INTERVAL_MS = 5000;
const PROGRESS_INTERVAL_MS = 1000;

interface GroupUpdateWatchProps {
  navigation: Pick<Navigation, 'addListener' | 'isFocused'>;
  groupId: string;
  /** Called when the backend has begun to update the group's items. */
  onBegin: () => void;
  /** Called when all items of the group have been updated. */
  onEnd: () => void;
}

/**
 * Covers the item list with a progress display while the backend updates all items of the group. The header stays
 * usable.
 */
export const GroupUpdateWatch = ({ navigation, ...props }: GroupUpdateWatchProps) => {
  const [isFocused, setIsFocused] = useState(navigation.isFocused);
  useEffect(() => {
    const listeners = [
      navigation.addListener('willFocus', () => setIsFocused(true)),
      navigation.addListener('willBlur', () => setIsFocused(false)),
    ];
    return () => listeners.forEach(({ remove }) => remove());
  }, [navigation]);
  return isFocused ? <Watch {...props} /> : null;
};

/** Calls `run` repeatedly, `pause` milliseconds after each call has ended. The returned function stops it. */
const repeat = (run: () => Promise<unknown>, pause: number, firstDelay = 0): (() => void) => {
  let isStopped = false;
  let timer: ReturnType<typeof setTimeout>;
  const next = async () => {
    await run();
    if (!isStopped) timer = setTimeout(next, pause);
  };
  timer = setTimeout(next, firstDelay);
  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
};

const Watch = ({ groupId, onBegin, onEnd }: Omit<GroupUpdateWatchProps, 'navigation'>) => {
  const dispatch = useDispatch<AppDispatch>();
  const tracker = useSelector(({ companies }: AppState) =>
    companies.trackerList.find(({ itemGroupId, isCompleted }) => String(itemGroupId) === groupId && !isCompleted),
  );
  const trackingId = tracker?.id;
  const [hasEnded, setHasEnded] = useState(false);
  const begin = useEffectEvent(onBegin);
  const end = useEffectEvent(onEnd);

  useEffect(() => {
    if (trackingId || hasEnded) return;
    return repeat(() => dispatch(companiesActions.getCompanyTrackerList()), CHECK_INTERVAL_MS, CHECK_INTERVAL_MS);
  }, [dispatch, trackingId, hasEnded]);

  useEffect(() => {
    if (!trackingId) return;
    begin();
    let isCurrent = true;
    const follow = async () => {
      // If this request fails, the next one tries again.
      const reply = await getTrackerIdDetails({ trackingId }).catch(() => undefined);
      if (!reply || !isCurrent) return;
      const now = withItemGroup(reply);
      if (!now.isCompleted) return dispatch(companiesActions.updateCompanyTrackerList({ tracker: now }));
      dispatch(companiesActions.removeTrackerTrackerList({ tracker: now }));
      setHasEnded(true);
      end();
    };
    const stop = repeat(follow, PROGRESS_INTERVAL_MS);
    return () => {
      isCurrent = false;
      stop();
    };
  }, [dispatch, trackingId]);

  if (!tracker) return null;
  const percentage = Number(tracker.currentStatusInPercentage).toFixed(2);
  return (
    <View onStartShouldSetResponder={() => true} style={styles.layer}>
      <View accessibilityLiveRegion="polite" role="status" style={styles.card}>
        <ActivityIndicator aria-hidden color={AppColors.textGray} size="large" />
        <TextLabel
          containerStyle={styles.text}
          style={styles.message}
          text={`${AppStrings.itemGrpUpdateInProg} ${percentage}%`}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingTop: '40%',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    elevation: 8,
    zIndex: 8,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    width: '75%',
    padding: 20,
    borderRadius: 2,
    backgroundColor: AppColors.white,
  },
  text: { flexShrink: 1 },
  message: { fontFamily: AppTheme.appBoldFont },
});
