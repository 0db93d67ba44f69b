import { useState } from 'react';
import { type ImageSourcePropType, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';
import { FieldArrow } from './FieldArrow';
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
  /** Adds an arrow, for a field that opens a list of values. */
  opensList?: boolean;
  /** Shows the text in grey and ignores presses. */
  disabled?: boolean;
  /** The text is a prompt, not a chosen value. It is shown in grey, and screen readers do not read it as the value. */
  isPrompt?: boolean;
}

/** Looks like a text field, but opens something when pressed, such as a list of values or another screen. */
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
  opensList = false,
  disabled = false,
  isPrompt = false,
}: TappableTextFieldProps) => {
  const [isFocused, setFocused] = useState(false);
  const shownText = password ? '•'.repeat(text.length) : text;
  const spoken = [placeHolderText, !isPrompt && shownText, error?.hasError && error.text].filter(Boolean).join(', ');

  return (
    <FieldLayout
      action={showActionButton && <Text style={styles.actionText}>{actionButtonText}</Text>}
      columnStyle={{ marginLeft: textLeftMargin }}
      error={error}
      image={leftSideImage}
      style={bgStyle}
    >
      <Touchable
        accessibilityLabel={spoken}
        accessibilityRole="button"
        disabled={disabled}
        onBlur={() => setFocused(false)}
        onFocus={() => setFocused(true)}
        onPress={onPress}
        style={[styles.field, styles.undimmed]}
      >
        <FieldFrame
          hasError={error?.hasError}
          isFilled={text !== ''}
          isFocused={isFocused}
          label={placeHolderText}
          labelSize={floatingTextFontSize}
        >
          {(fieldText) => (
            <>
              <Text
                numberOfLines={1}
                style={[fieldText, opensList && styles.besideArrow, (disabled || isPrompt) && styles.greyText]}
              >
                {shownText}
              </Text>
              {opensList && <FieldArrow />}
            </>
          )}
        </FieldFrame>
      </Touchable>
    </FieldLayout>
  );
};

const styles = StyleSheet.create({
  // Removes the browser's outline, which would cut through the label. The line under the field shows the focus.
  field: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
  // `Touchable` dims disabled widgets, but the text of a disabled field must remain readable.
  undimmed: { opacity: 1 },
  besideArrow: { paddingRight: 20 },
  greyText: { color: AppTheme.lightSecondaryTextColor },
  actionText: { marginTop: 3, fontFamily: AppTheme.appRegularFont, fontSize: 11, color: AppColors.lightGreen },
});
