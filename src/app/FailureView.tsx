import { Pressable, StyleSheet, View } from 'react-native';
import { copyToClipboard } from '@/platform/clipboard';
import { restartApp } from '@/platform/exitApp';
import type { AlertButton } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

export const failureText = 'An unexpected error has occurred. Please restart to continue.';

/** The buttons after a crash, in the alert and in the view beneath it. `details` says where the error occurred. */
export const failureButtons = (details: string): [AlertButton, AlertButton] => [
  { text: 'Copy error', onPress: () => copyToClipboard(details) },
  { text: 'Continue', onPress: restartApp },
];

/** Shown when the app could not be rendered. It uses as little of the app's code as possible. */
export const FailureView = ({ details }: { details: string }) => (
  <View style={styles.view}>
    <TextLabel style={styles.text} text={failureText} />
    <View style={styles.buttons}>
      {failureButtons(details).map(({ text, onPress }) => (
        <Pressable accessibilityRole="button" key={text} onPress={onPress} style={styles.button}>
          <TextLabel style={styles.label} text={text} />
        </Pressable>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: AppColors.white },
  text: { fontSize: AppTheme.extraLargeTextSize, textAlign: 'center' },
  buttons: { flexDirection: 'row', marginTop: 16 },
  button: { padding: 14 },
  label: { color: AppTheme.textButtonColor, fontFamily: AppTheme.appMediumFont },
});
