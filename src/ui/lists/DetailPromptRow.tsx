import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { TextLabel } from '@/ui/theme/TextLabel';

interface DetailPromptRowProps {
  /** Shows `icon` before the title. */
  leftImg: boolean;
  title: string;
  icon: ImageSourcePropType;
}

/** Prompts the user to fill in a section of a form, for example "+ Add ...". */
export const DetailPromptRow = ({ leftImg, title, icon }: DetailPromptRowProps) => (
  <View style={styles.row}>
    {leftImg && <Picture resizeMode="contain" source={icon} style={styles.icon} />}
    <TextLabel containerStyle={styles.title} style={styles.titleText} text={title} />
    <Picture source={AppImages.GREY_RIGHT_ARROW} style={styles.arrow} />
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingVertical: 15 },
  icon: { width: 20, height: 20, marginRight: 10 },
  title: { flex: 1 },
  titleText: { color: AppColors.blueGlossy, fontSize: 14 },
  arrow: { width: 13, height: 13, opacity: 0.4 },
});
