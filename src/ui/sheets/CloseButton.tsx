import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { bottomSheetStyles } from '@/ui/theme/commonStyles';

interface CloseButtonProps {
  onPress?: () => void;
  iconStyle?: StyleProp<ViewStyle>;
}

/** The cross of a sheet, with a touch area that a finger finds. */
export const CloseButton = ({ onPress, iconStyle = bottomSheetStyles.crossIcon }: CloseButtonProps) => (
  <TouchableOpacity
    accessibilityLabel="Close"
    accessibilityRole="button"
    onPress={() => onPress?.()}
    style={styles.area}
  >
    <SvgIcon source={SvgIcons.Cross} style={iconStyle} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  // The area reaches into the padding of the row around it, so that the row keeps its height.
  area: { margin: -13, padding: 13 },
});
