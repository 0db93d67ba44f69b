import { Pressable, StyleSheet, View } from 'react-native';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface ListFailureProps {
  message?: string;
  onRetry?: () => void;
}

/** Shown in place of rows that could not be loaded. */
export const ListFailure = ({ message, onRetry }: ListFailureProps) => (
  <View accessibilityLiveRegion="polite" style={styles.view}>
    <TextLabel style={styles.text} text={message || ErrorTexts.somethingWentWrong} />
    <Pressable accessibilityRole="button" onPress={() => onRetry?.()} style={styles.retry}>
      <TextLabel style={styles.label} text="Try again" />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  view: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 10 },
  text: { textAlign: 'center' },
  retry: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 20 },
  label: { color: AppTheme.textButtonColor, fontFamily: AppTheme.appMediumFont },
});
