import type { StyleProp, ViewStyle } from 'react-native';
import type { Navigation } from '@/navigation/types';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { HeaderIconButton } from './HeaderIconButton';

interface MenuButtonProps {
  navigation: Pick<Navigation, 'navigate'>;
  iconStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** Opens the side menu. */
export const MenuButton = ({ navigation, iconStyle, style }: MenuButtonProps) => (
  <HeaderIconButton label="Menu" onPress={() => navigation.navigate('DrawerOpen')} style={style}>
    <SvgIcon source={SvgIcons.MenuBar} style={iconStyle} />
  </HeaderIconButton>
);
