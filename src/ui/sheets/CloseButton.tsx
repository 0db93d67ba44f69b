import { type StyleProp, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { bottomSheetStyles } from '@/ui/theme/commonStyles';

interface CloseButtonProps {
  onPress?: () => void;
  iconStyle?: StyleProp<ViewStyle>;
}

/** The cross that closes a sheet. */
export const CloseButton = ({ onPress, iconStyle = bottomSheetStyles.crossIcon }: CloseButtonProps) => (
  <Touchable accessibilityLabel="Close" accessibilityRole="button" onPress={onPress}>
    <SvgIcon source={SvgIcons.Cross} style={iconStyle} />
  </Touchable>
);
