import { type ImageSourcePropType, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';
import { FieldFrame } from './FieldFrame';
import { FieldLayout } from './FieldLayout';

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
    <FieldLayout
      action={showActionButton && <Text style={styles.actionText}>{actionButtonText}</Text>}
      columnStyle={{ marginLeft: textLeftMargin }}
      error={error}
      image={leftSideImage}
      style={bgStyle}
    >
      <Touchable accessibilityLabel={spoken} accessibilityRole="button" onPress={onPress} style={styles.field}>
        <FieldFrame
          hasError={error?.hasError}
          isFilled={text !== ''}
          label={placeHolderText}
          labelSize={floatingTextFontSize}
        >
          {(fieldText) => (
            <Text numberOfLines={1} style={fieldText}>
              {shownText}
            </Text>
          )}
        </FieldFrame>
      </Touchable>
    </FieldLayout>
  );
};

const styles = StyleSheet.create({
  field: { flex: 1 },
  actionText: { marginTop: 3, fontFamily: AppTheme.appRegularFont, fontSize: 11, color: AppColors.lightGreen },
});
