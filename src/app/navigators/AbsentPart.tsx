import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { useOverlay } from '@/ui/sheets/useOverlay';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** Most parts are there sooner, and a spinner that only flashes makes the app look slower. */
const SPINNER_AFTER_MS = 200;

interface Props {
  hasFailed: boolean;
  onRetry: () => void;
  /** The back key gives up what was to open over the screen. */
  onClose?: () => void;
}

/**
 * Stands where a part of the app is on its way, and takes the taps meant for what lies below. In a browser the part
 * may not arrive, and the next attempt may succeed.
 */
export const AbsentPart = ({ hasFailed, onRetry, onClose }: Props) => {
  useOverlay(onClose !== undefined, () => onClose?.());
  if (!hasFailed) {
    return (
      <View style={[StyleSheet.absoluteFill, styles.view]}>
        <LateSpinner />
      </View>
    );
  }
  return (
    <View style={[StyleSheet.absoluteFill, styles.view, styles.failed]}>
      <TextLabel text={ErrorTexts.somethingWentWrong} />
      <Action label="Try again" onPress={onRetry} />
      {onClose && <Action label="Close" onPress={onClose} />}
    </View>
  );
};

const LateSpinner = () => {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), SPINNER_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return isLate && <AppSpinner />;
};

const Action = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.action}>
    <TextLabel style={styles.label} text={label} />
  </Pressable>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', justifyContent: 'center' },
  failed: { backgroundColor: AppColors.white },
  action: { padding: 14 },
  label: { color: AppTheme.textButtonColor },
});
