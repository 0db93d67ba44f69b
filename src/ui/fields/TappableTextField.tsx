import {
  Image,
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';
import { FieldFooter } from './FieldFooter';
import { FieldFrame, fieldText } from './FieldFrame';
import { REST_GREY } from './greys';

interface TappableTextFieldProps {
  text: string;
  onPress?: () => void;
  placeHolderText?: string;
  floatingTextFontSize?: number;
  error?: FieldError;
  leftSideImage?: ImageSourcePropType;
  textLeftMargin?: number;
  bgStyle?: StyleProp<ViewStyle>;
  password?: boolean;
  showActionButton?: boolean;
  actionButtonText?: string;
}

/** Looks like a text field and opens something when pressed: a date picker, mostly. */
export const TappableTextField = ({
  text,
  onPress,
  placeHolderText = '',
  floatingTextFontSize = AppTheme.largeTextSize,
  error,
  leftSideImage,
  textLeftMargin = 0,
  bgStyle,
  password = false,
  showActionButton = false,
  actionButtonText = '',
}: TappableTextFieldProps) => {
  const shownText = password ? '•'.repeat(text.length) : text;
  const spoken = [placeHolderText, shownText, error?.hasError && error.text].filter(Boolean).join(', ');

  return (
    <Pressable accessibilityRole="button" accessibilityLabel={spoken} onPress={() => onPress?.()}>
      <View style={[styles.row, bgStyle]}>
        <View style={styles.leftSide}>{leftSideImage && <Image source={leftSideImage} style={styles.icon} />}</View>
        <View style={[styles.column, { marginLeft: textLeftMargin }]}>
          <FieldFrame
            label={placeHolderText}
            labelSize={floatingTextFontSize}
            isFilled={text !== ''}
            lineColor={error?.hasError ? AppColors.errorRed : REST_GREY}
            style={styles.field}
          >
            <Text numberOfLines={1} style={fieldText}>
              {shownText}
            </Text>
          </FieldFrame>
          <FieldFooter error={error} errorStyle={styles.errorText}>
            {showActionButton && <Text style={styles.actionText}>{actionButtonText}</Text>}
          </FieldFooter>
        </View>
      </View>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: 10, marginTop: 15 },
  // As wide as the picture and its gap in a text field, so that the lines of a form begin in one place.
  leftSide: { flex: 0.5, minWidth: 25, maxWidth: 25, height: 45, justifyContent: 'flex-end' },
  icon: { width: 20, height: 20, resizeMode: 'contain' },
  column: { flex: 6 },
  field: { minHeight: 50 },
  errorText: { color: AppColors.errorRed },
  actionText: { marginTop: 3, fontFamily: AppTheme.appRegularFont, fontSize: 11, color: AppColors.lightGreen },
});
