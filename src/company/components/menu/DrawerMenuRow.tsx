import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, TouchableHighlight, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface DrawerMenuRowProps {
  text: string;
  SvgImage?: SvgDrawing;
  onPress?: () => void;
  textStyle?: StyleProp<TextStyle>;
  imageStyle?: StyleProp<ViewStyle>;
  bgStyle?: StyleProp<ViewStyle>;
  /** Shown after the text. */
  children?: ReactNode;
}

export const DrawerMenuRow = ({
  text,
  SvgImage,
  onPress,
  textStyle,
  imageStyle,
  bgStyle,
  children,
}: DrawerMenuRowProps) => (
  <TouchableHighlight accessibilityRole="button" onPress={onPress} underlayColor={AppColors.onPressColor}>
    <View style={[styles.row, bgStyle]}>
      {SvgImage && <SvgIcon source={SvgImage} style={[styles.icon, imageStyle]} />}
      <TextLabel containerStyle={styles.text} style={[styles.label, textStyle]} text={text} />
      {children}
    </View>
  </TouchableHighlight>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 16 },
  icon: { width: 22, height: 22 },
  text: { flexShrink: 1, marginLeft: 16 },
  label: { color: '#4f4f4f', fontFamily: AppTheme.appMediumFont, fontSize: 14 },
});
