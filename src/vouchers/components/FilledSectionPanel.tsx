import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { SectionTouchable } from './SectionTouchable';

interface FilledSectionPanelProps {
  icon: ImageSourcePropType;
  /** Whether to show an arrow, as a sign that a tap opens something. */
  hasArrow: boolean;
  onPress?: () => void;
  /** Shown between the icon and the arrow. */
  children: ReactNode;
}

/** Shows what was entered in a section of a voucher. */
export const FilledSectionPanel = ({ icon, hasArrow, onPress, children }: FilledSectionPanelProps) => (
  <View style={styles.panel}>
    <SectionTouchable onPress={onPress}>
      <View style={styles.row}>
        <Picture resizeMode="contain" source={icon} style={styles.icon} />
        <View style={styles.details}>{children}</View>
        {hasArrow && <Picture resizeMode="contain" source={AppImages.RIGHT_ARROW} style={styles.arrow} />}
      </View>
    </SectionTouchable>
  </View>
);

const styles = StyleSheet.create({
  panel: { backgroundColor: AppColors.summaryResultGrayBackground },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
  },
  icon: { width: 20, height: 20, marginRight: 12 },
  details: { flex: 1 },
  arrow: { width: 13, height: 13, marginLeft: 10, opacity: 0.4 },
});
