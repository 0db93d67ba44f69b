import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { RoundPicture } from '@/ui/images/RoundPicture';
import { TextLabel } from '@/ui/theme/TextLabel';

export interface PartySectionSummaryProps {
  title?: string;
  number?: string;
  subtitle?: string;
  /** Each text is shown on a line of its own. Empty ones are left out. */
  details?: readonly string[];
  icon?: ImageSourcePropType;
  /** A logo or photo, shown instead of `icon`. */
  picture?: { url?: string; placeholder: ImageSourcePropType };
}

/** Shows what the user has entered in one row of a party's profile. */
export const PartySectionSummary = ({
  title,
  number,
  subtitle,
  details = [],
  icon = AppImages.BILLING_DETAILS_ICON,
  picture,
}: PartySectionSummaryProps) => (
  <View style={styles.row}>
    {picture ? <RoundPicture {...picture} /> : <Picture resizeMode="contain" source={icon} style={styles.icon} />}
    <View style={styles.texts}>
      {title || number ? (
        <View style={styles.top}>
          <TextLabel containerStyle={styles.title} text={title} />
          {number ? <TextLabel style={styles.secondary} text={number} /> : null}
        </View>
      ) : null}
      {[subtitle, ...details].filter(Boolean).map((line, position) => (
        <TextLabel key={position} style={styles.secondary} text={line} />
      ))}
    </View>
    <Picture source={AppImages.GREY_RIGHT_ARROW} style={styles.arrow} />
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  icon: { width: 20, height: 20 },
  texts: { flex: 1, gap: 2 },
  top: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 10 },
  title: { flexShrink: 1 },
  secondary: { color: AppColors.textGray, fontSize: 12 },
  arrow: { width: 13, height: 13, opacity: 0.4 },
});
