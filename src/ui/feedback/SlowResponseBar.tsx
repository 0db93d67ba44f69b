import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { StopWaiting } from './StopWaiting';

/** Tells the user that the backend is slow, and lets them stop waiting. Shown below a form, which stays visible. */
export const SlowResponseBar = ({ onStop }: { onStop: () => void }) => (
  <View accessibilityLiveRegion="polite" role="status" style={styles.bar}>
    <TextLabel containerStyle={styles.text} text={AppStrings.noAnswerYet} />
    <StopWaiting onPress={onStop} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 4,
    borderTopWidth: 1,
    borderTopColor: AppColors.lightGray,
    backgroundColor: AppColors.white,
    elevation: 9,
    zIndex: 9,
  },
  text: { flex: 1 },
});
