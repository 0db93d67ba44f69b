import {
  type ColorValue,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';
import { Touchable } from './Touchable';

interface ChipProps<Data> {
  title?: string;
  /** Passed to `crossBtnClick`. */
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
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={`Remove ${title}`}
        onPress={() => crossBtnClick?.(data)}
      >
        {crossIcon ? (
          <Picture source={crossIcon} style={styles.cross} />
        ) : (
          <SvgIcon source={crossSvgIcon} style={styles.cross} />
        )}
      </Touchable>
    </View>
  </View>
);

const styles = StyleSheet.create({
  chip: {
    // Lets a long title wrap, so that its cross stays on the screen.
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 5,
    // Keeps the crosses of chips in neighbouring rows far enough apart to be tapped one by one.
    marginVertical: 8,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 14,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  title: { flexShrink: 1, minWidth: 0, fontFamily: AppFonts.ROBOTO_REGULAR, fontSize: 12, textAlign: 'center' },
  cross: { width: 10, height: 10, marginLeft: 10, marginRight: 3 },
});
