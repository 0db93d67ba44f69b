import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { HeaderIconButton } from '@/ui/headers/HeaderIconButton';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';

interface InternalNotesNavButtonProps {
  onPress?: () => void;
  /** A red dot tells that there are notes. */
  isApplied?: boolean;
  imageStyle?: StyleProp<ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
}

export const InternalNotesNavButton = ({
  onPress,
  isApplied = false,
  imageStyle,
  backgroundStyle,
}: InternalNotesNavButtonProps) => (
  <HeaderIconButton
    label={isApplied ? 'Internal notes (some written)' : 'Internal notes'}
    onPress={onPress}
    style={backgroundStyle}
  >
    <View>
      <SvgIcon fillColor={AppColors.white} source={SvgIcons.internalNoteIcon} style={[styles.icon, imageStyle]} />
      {isApplied && <SvgIcon source={SvgIcons.red_dot_icon} style={styles.dot} />}
    </View>
  </HeaderIconButton>
);

const styles = StyleSheet.create({
  icon: { width: 18, marginRight: 5 },
  dot: { position: 'absolute', right: 0, bottom: -2, width: 10, height: 10 },
});
