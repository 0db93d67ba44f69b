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
  /** It opens a list of values to choose from. */
  opensList?: boolean;
  /** Shows its text in grey and takes no press. */
  disabled?: boolean;
  /** The text asks for a choice: it is drawn in grey and not read out as one. */
  isPrompt?: boolean;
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
  // The line under the field shows the focus, as in a text field: a browser's ring would cut through the label.
  field: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
  // A field that cannot be changed is still there to be read.
  undimmed: { opacity: 1 },
  besideArrow: { paddingRight: 20 },
  greyText: { color: AppTheme.lightSecondaryTextColor },
  actionText: { marginTop: 3, fontFamily: AppTheme.appRegularFont, fontSize: 11, color: AppColors.lightGreen },
});
