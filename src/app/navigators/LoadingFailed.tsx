import { Pressable, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** In a browser a part of the app may not arrive, and the next attempt may succeed. */
export const LoadingFailed = ({ onRetry }: { onRetry: () => void }) => (
  <View style={[StyleSheet.absoluteFill, styles.view]}>
    <TextLabel text={ErrorTexts.somethingWentWrong} />
    <Pressable accessibilityRole="button" onPress={onRetry} style={styles.retry}>
      <TextLabel style={styles.label} text="Try again" />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', justifyContent: 'center', backgroundColor: AppColors.white },
  retry: { padding: 14 },
  label: { color: AppTheme.textButtonColor },
});
