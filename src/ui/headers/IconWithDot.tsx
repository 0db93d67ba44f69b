import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';

interface IconWithDotProps {
  icon: SvgDrawing;
  hasDot: boolean;
}

/** A header icon. The red dot marks something that the user might overlook, such as an active filter. */
export const IconWithDot = ({ icon, hasDot }: IconWithDotProps) => (
  <View>
    <SvgIcon fillColor={AppColors.white} source={icon} style={styles.icon} />
    {hasDot && <SvgIcon source={SvgIcons.red_dot_icon} style={styles.dot} />}
  </View>
);

const styles = StyleSheet.create({
  icon: { width: 18, marginRight: 5 },
  dot: { position: 'absolute', right: 0, bottom: -2, width: 10, height: 10 },
});
