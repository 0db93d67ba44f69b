import type { ComponentType, ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { sectionHeaderTextStyle } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';

interface SectionHeaderProps {
  title?: string;
  /** Drawn instead of the title. */
  InnerContent?: ComponentType;
  containerStyle?: StyleProp<ViewStyle>;
  /** Drawn after the title, at the right end. */
  children?: ReactNode;
}

export const SectionHeader = ({ title, InnerContent, containerStyle, children }: SectionHeaderProps) => (
  <View style={[styles.header, containerStyle]}>
    {InnerContent ? (
      <InnerContent />
    ) : (
      <TextLabel containerStyle={styles.title} isHeading={Boolean(title)} style={sectionHeaderTextStyle} text={title} />
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 5,
    backgroundColor: '#F6F6F6',
  },
  title: { flexShrink: 1 },
});
