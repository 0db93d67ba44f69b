import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { Navigation } from '@/app/navigation/types';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { HeaderIconButton } from './HeaderIconButton';

interface BackButtonProps {
  navigation: Pick<Navigation, 'goBack' | 'isFocused'>;
  /** What the arrow does instead of going back. */
  backAction?: () => void;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

export const BackButton = ({ navigation, backAction, size = 16, style }: BackButtonProps) => {
  const onBackButtonClick = () => {
    if (backAction) return backAction();
    // A second tap, while the screen slides away, must not close the one below it.
    if (navigation.isFocused()) navigation.goBack();
  };
  return (
    <HeaderIconButton label="Back" onPress={onBackButtonClick} style={[styles.area, style]}>
      <SvgIcon fillColor="#FFF" source={SvgIcons.WhiteBackArrow} style={{ width: size, height: size }} />
    </HeaderIconButton>
  );
};

const styles = StyleSheet.create({
  area: { paddingLeft: 10, paddingRight: 5 },
});
