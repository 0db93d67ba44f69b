import { type ColorValue, ScrollView, StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { PopupDialog } from './PopupDialog';

interface ConfirmDialogProps {
  visible: boolean;
  title?: string;
  message?: string;
  okLabel?: string;
  /** If it is empty, the dialog only has the confirm button. */
  cancelLabel?: string;
  onOkPress?: () => void;
  onCancelPress?: () => void;
  colorAccent?: ColorValue;
  /** The confirmed action is still running. Until it ends, only the caller can close the dialog. */
  isLoading?: boolean;
  loadingText?: string;
}

/** Asks the user to confirm an action. The caller hides the dialog. */
export const ConfirmDialog = ({
  visible,
  title = '',
  message = '',
  okLabel = AppStrings.yes,
  cancelLabel = AppStrings.no,
  onOkPress,
  onCancelPress,
  colorAccent = AppColors.selectionBlue,
  isLoading = false,
  loadingText = AppStrings.pleaseWait,
}: ConfirmDialogProps) => {
  // Also true while the dialog fades out, so that a second tap does not confirm twice.
  const isInert = isLoading || !visible;
  const onClose = () => {
    if (isInert) return;
    // If there is only one button, closing the dialog counts as pressing it.
    if (cancelLabel) onCancelPress?.();
    else onOkPress?.();
  };

  const renderButton = (label: string, onPress?: () => void) => (
    <Touchable accessibilityRole="button" disabled={isInert} onPress={onPress} style={styles.button}>
      <Text style={[styles.label, { color: colorAccent }]}>{label}</Text>
    </Touchable>
  );

  return (
    <PopupDialog label={title || message} onClose={onClose} visible={visible}>
      <View style={styles.card}>
        {title !== '' && (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        )}
        {message !== '' && (
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.body}>
            <Text style={styles.message}>{message}</Text>
          </ScrollView>
        )}
        <View style={styles.buttons}>
          {cancelLabel !== '' && !isLoading && renderButton(cancelLabel, onCancelPress)}
          {renderButton(isLoading ? loadingText : okLabel, onOkPress)}
        </View>
      </View>
    </PopupDialog>
  );
};

const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    paddingTop: 20,
    backgroundColor: AppColors.white,
    borderRadius: 4,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 8 },
    shadowOpacity: 0.25,
    shadowRadius: 12,
    elevation: 24,
  },
  title: {
    marginBottom: 12,
    paddingHorizontal: 24,
    color: AppColors.black,
    fontFamily: AppTheme.appMediumFont,
    fontSize: 18,
  },
  body: { flexGrow: 0, flexShrink: 1, paddingHorizontal: 24 },
  message: {
    color: AppColors.textGray,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
    textAlignVertical: 'center',
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', padding: 8 },
  // Overrides the dimming of disabled buttons. These are disabled only while the dialog waits or fades out.
  button: {
    opacity: 1,
    minWidth: 64,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  label: { fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
});
