import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { StopWaiting } from './StopWaiting';

/** Shown below a form when the backend is slow to respond. The form and its way back stay visible. */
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
