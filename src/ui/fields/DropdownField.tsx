import { useId, useRef, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  Keyboard,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { onKeys } from '@/ui/selection/onKeys';
import { AppTheme } from '@/ui/theme/AppTheme';
import { DropdownList } from './DropdownList';
import { FieldFooter } from './FieldFooter';
import { FieldFrame, fieldText } from './FieldFrame';

interface DropdownFieldProps<Option extends { value: string }> {
  data?: readonly Option[];
  /** The `value` of the chosen option; empty for none. */
  value?: string;
  placeHolderText?: string;
  onChangeText?: (value: string, index: number, data: readonly Option[]) => void;
  /** Below zero the list opens above the field, where the finger does not hide it, if there is room. */
  dropdownPosition?: number;
  /** Draws the value in the colour of texts, not in grey. */
  hasTextValue?: boolean;
  fontSize?: number;
  error?: string;
  disabled?: boolean;
  leftSideImage?: ImageSourcePropType;
  /** Leaves out the left picture. */
  renderOverImage?: boolean;
  leftContStyle?: StyleProp<ViewStyle>;
  leftImgStyle?: StyleProp<ImageStyle>;
  bgStyle?: StyleProp<ViewStyle>;
}

export const DropdownField = <Option extends { value: string }>({
  data = [],
  value = '',
  placeHolderText = '',
  onChangeText,
  dropdownPosition = -4.2,
  hasTextValue = false,
  fontSize = AppTheme.largeTextSize,
  error = '',
  disabled = false,
  leftSideImage,
  renderOverImage = false,
  leftContStyle,
  leftImgStyle,
  bgStyle,
}: DropdownFieldProps<Option>) => {
  const field = useRef<View>(null);
  const listId = useId();
  const [isOpen, setOpen] = useState(false);
  const canOpen = !disabled && data.length > 0;

  const open = () => {
    if (!canOpen) return;
    Keyboard.dismiss();
    setOpen(true);
  };
  const close = () => {
    setOpen(false);
    field.current?.focus();
  };
  const choose = (index: number) => {
    close();
    onChangeText?.(data[index].value, index, data);
  };

  return (
    <View style={[styles.row, bgStyle]}>
      {!renderOverImage && (
        <View style={[styles.leftSide, leftContStyle]}>
          {leftSideImage && <Image source={leftSideImage} style={[styles.icon, leftImgStyle]} />}
        </View>
      )}
      <View style={styles.column}>
        <Pressable
          {...onKeys({ ' ': open, ArrowDown: open, ArrowUp: open })}
          {...browserState(listId, error !== '')}
          ref={field}
          role="combobox"
          accessibilityHint={error}
          accessibilityLabel={placeHolderText}
          accessibilityValue={{ text: value }}
          aria-expanded={isOpen}
          disabled={disabled}
          onPress={open}
        >
          <FieldFrame
            label={placeHolderText}
            labelColor={AppColors.textGray}
            isFilled={value !== ''}
            isFocused={isOpen}
            lineColor={error ? AppColors.errorRed : AppColors.textGray}
            style={[styles.field, disabled && styles.disabled]}
          >
            <Text
              numberOfLines={1}
              style={[
                fieldText,
                styles.value,
                { fontSize, color: hasTextValue ? AppTheme.primaryTextColor : AppColors.textGray },
              ]}
            >
              {value}
            </Text>
            <View style={styles.arrow} />
          </FieldFrame>
        </Pressable>
        <FieldFooter error={{ hasError: error !== '', text: error, showImage: false }} errorStyle={styles.errorText} />
      </View>
      {isOpen && (
        <DropdownList
          id={listId}
          label={placeHolderText}
          values={data.map((option) => option.value)}
          selected={data.findIndex((option) => option.value === value)}
          field={field}
          opensUpwards={dropdownPosition < 0}
          onChoose={choose}
          onClose={close}
        />
      )}
    </View>
  );
};

/** What a browser tells assistive technology about the field and React Native's types do not know. */
const browserState = (listId: string, hasError: boolean): object => ({
  'aria-haspopup': 'listbox',
  'aria-controls': listId,
  'aria-invalid': hasError,
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: 10, marginTop: 10 },
  // As wide as the picture and its gap in a text field, so that the lines of a form begin in one place.
  leftSide: { flex: 0.5, minWidth: 25, maxWidth: 25, marginTop: 36 },
  icon: { width: 20, height: 20, resizeMode: 'contain' },
  column: { flex: 6 },
  // The text stands level with the picture.
  field: { minHeight: 61 },
  disabled: { opacity: 0.5 },
  value: { paddingRight: 20 },
  arrow: {
    position: 'absolute',
    right: 4,
    bottom: 12,
    borderTopWidth: 5,
    borderTopColor: AppColors.textGray,
    borderLeftWidth: 5,
    borderLeftColor: 'transparent',
    borderRightWidth: 5,
    borderRightColor: 'transparent',
  },
  errorText: { color: AppColors.errorRed },
});
