import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { StopWaiting } from './StopWaiting';

interface NoAnswerYetProps {
  onStop: () => void;
  isInSheet?: boolean;
}

/** Stands at the lower edge of a form that waits for its answer, and leaves its way back in sight. */
export const NoAnswerYet = ({ onStop, isInSheet }: NoAnswerYetProps) => (
  <View accessibilityLiveRegion="polite" role="status" style={[styles.bar, !isInSheet && styles.overScreen]}>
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
  },
  overScreen: { position: 'absolute', right: 0, bottom: 0, left: 0, elevation: 9, zIndex: 9 },
  text: { flex: 1 },
});
