import {
  type ColorValue,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';

interface ChipProps<Data> {
  title?: string;
  /** Handed back when the cross is pressed. */
  data?: Data;
  crossBtnClick?: (data: Data) => void;
  bgColor?: ColorValue;
  titleColor?: ColorValue;
  borderColor?: ColorValue;
  containerStyle?: StyleProp<ViewStyle>;
  crossIcon?: ImageSourcePropType;
  crossSvgIcon?: SvgDrawing;
}

/** A rounded label with a cross that removes it. */
export const Chip = <Data,>({
  title = '',
  data = {} as Data,
  crossBtnClick,
  bgColor = AppTheme.chipColor,
  titleColor = AppTheme.primaryTextColor,
  borderColor = AppColors.transparent,
  containerStyle,
  crossIcon,
  crossSvgIcon = SvgIcons.Cross,
}: ChipProps<Data>) => (
  <View style={[styles.chip, containerStyle, { backgroundColor: bgColor, borderColor }]}>
    <View style={styles.row}>
      <Text style={[styles.title, { color: titleColor }]}>{title}</Text>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={`Remove ${title}`}
        hitSlop={12}
        onPress={() => crossBtnClick?.(data)}
      >
        {crossIcon ? (
          <Image source={crossIcon} style={styles.cross} />
        ) : (
          <SvgIcon source={crossSvgIcon} style={styles.cross} />
        )}
      </TouchableOpacity>
    </View>
  </View>
);

const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 5,
    marginVertical: 2,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 14,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: AppFonts.ROBOTO_REGULAR, fontSize: 12, textAlign: 'center' },
  cross: { width: 10, height: 10, marginLeft: 10, marginRight: 3 },
});
