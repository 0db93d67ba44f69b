import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface GalleryCaseProps {
  name: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** One state of a widget, under its name. */
export const GalleryCase = ({ name, style, children }: GalleryCaseProps) => (
  <View style={styles.case}>
    <TextLabel text={name} style={styles.name} />
    <View style={style}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  case: { gap: 6, marginTop: 16, paddingHorizontal: 10 },
  name: { fontSize: 11, color: AppTheme.paragraphColor },
});
