import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { handleBack } from '@/navigation/back';
import type { Navigation } from '@/navigation/types';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { WhiteBackArrow } from '@/ui/icons/WhiteBackArrow';
import { HeaderIconButton } from './HeaderIconButton';

const FINGER = 44;
const GAP = 10;

interface BackButtonProps {
  navigation: Pick<Navigation, 'goBack' | 'state'>;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

export const BackButton = ({ navigation, size = 16, style }: BackButtonProps) => (
  <HeaderIconButton
    label="Back"
    onPress={() => handleBack(navigation.state.id, navigation.goBack)}
    style={[styles.area, { marginRight: GAP + size + GAP / 2 - FINGER }, style]}
  >
    <SvgIcon fillColor="#FFF" source={WhiteBackArrow} style={{ width: size, height: size }} />
  </HeaderIconButton>
);

const styles = StyleSheet.create({
  // The touch area overlaps the beginning of the title. `zIndex` makes sure that it gets the taps there.
  area: { alignItems: 'flex-start', paddingLeft: GAP, zIndex: 1 },
});
