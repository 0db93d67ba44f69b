import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { useOverlay } from '@/ui/sheets/useOverlay';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** Most parts load faster than this. A spinner that only flashes would make the app seem slower. */
const SPINNER_AFTER_MS = 200;

interface Props {
  hasFailed: boolean;
  onRetry: () => void;
  /** For parts that open over a screen. Called when the user closes the part before it has loaded. */
  onClose?: () => void;
}

/**
 * Shown while the code of a part of the app is loading, and blocks taps on what is beneath. In a browser, loading may
 * fail, and the user can try again.
 */
export const LoadingPlaceholder = ({ hasFailed, onRetry, onClose }: Props) => {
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
