import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { StopWaiting } from './StopWaiting';

/** Stands below a form that waits for its answer: its way back and what has been entered stay in sight. */
export const NoAnswerYet = ({ onStop }: { onStop: () => void }) => (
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
