import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { summaryTexts } from './summaryTexts';

interface UnfilledSectionRowProps {
  title: string;
  icon: ImageSourcePropType;
}

/** The "+ add ..." row of a section that has not been filled in yet. */
export const UnfilledSectionRow = ({ title, icon }: UnfilledSectionRowProps) => (
  <View style={styles.row}>
    <Picture resizeMode="contain" source={icon} style={styles.icon} />
    <TextLabel containerStyle={styles.title} style={summaryTexts.link} text={title} />
    <Picture resizeMode="contain" source={AppImages.RIGHT_ARROW} style={styles.arrow} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
  },
  icon: { width: 20, height: 20, marginRight: 12 },
  title: { flex: 1 },
  arrow: { width: 13, height: 13, opacity: 0.4 },
});
