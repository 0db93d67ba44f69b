import { StyleSheet, Text } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';

/** Lets the user give up on a request that takes too long. */
export const StopWaiting = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.button}>
    <Text style={styles.text}>{AppStrings.stopWaiting}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center' },
  text: { color: AppTheme.textButtonColor, fontFamily: AppTheme.appMediumFont },
});
