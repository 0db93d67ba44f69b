import { useId, useRef, useState } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  Keyboard,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { AppColors } from '@/resources/AppColors';
import type { Callbacks } from '@/services/task';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';
import { DropdownList } from './DropdownList';
import { FieldArrow } from './FieldArrow';
import { FieldFrame } from './FieldFrame';
import { FieldLayout } from './FieldLayout';

interface DropdownFieldProps<Option extends { value: string }> {
  data?: readonly Option[];
  /**
   * Loads the options if there are none yet when the user opens the field. Meanwhile the list shows a spinner, and a
   * failure appears below the field. Without `onReload`, a field without options does not open.
   */
  onReload?: (callbacks: Pick<Callbacks, 'onFailure'>) => Promise<unknown>;
  /** The `value` of the chosen option; empty for none. */
  value?: string;
  placeHolderText?: string;
  /** For screen readers, if the field's label is a separate text beside it. */
  accessibilityLabel?: string;
  onChangeText?: (value: string, index: number, data: readonly Option[]) => void;
  /** A negative number opens the list above the field, if there is room, so that the user's finger does not hide it. */
  dropdownPosition?: number;
  fontSize?: number;
  /** An error without a text only colours the field. */
  error?: string | FieldError;
  disabled?: boolean;
  leftSideImage?: ImageSourcePropType;
  /** Hides the left picture. */
  renderOverImage?: boolean;
  leftContStyle?: StyleProp<ViewStyle>;
  leftImgStyle?: StyleProp<ImageStyle>;
  bgStyle?: StyleProp<ViewStyle>;
}

export const DropdownField = <Option extends { value: string }>({
  data = [],
  onReload,
  value = '',
  placeHolderText = '',
  accessibilityLabel = placeHolderText,
  onChangeText,
  dropdownPosition = -4.2,
  fontSize = AppTheme.largeTextSize,
  error: failure = '',
  disabled = false,
  leftSideImage,
  renderOverImage = false,
  leftContStyle,
  leftImgStyle,
  bgStyle,
}: DropdownFieldProps<Option>) => {
  const field = useRef<View>(null);
  const listId = useId();
  const errorId = useId();
  const [isOpen, setOpen] = useState(false);
  const [loading, setLoading] = useState<Promise<unknown>>();
  const [loadFailure, setLoadFailure] = useState('');
  const isMissing = data.length === 0;
  const shownFailure = (isMissing && loadFailure) || failure;
  const error =
    typeof shownFailure === 'string'
      ? { hasError: shownFailure !== '', text: shownFailure, showImage: false }
      : shownFailure;
  // Closes the list if loading has ended without any options.
  if (isOpen && isMissing && !loading) setOpen(false);

  const open = async () => {
    if (isMissing && !onReload) return;
    Keyboard.dismiss();
    setOpen(true);
    if (!isMissing) return;
    setLoadFailure('');
    // Each opening sends a new request, because an earlier one may be stuck on a dead connection.
    const load = onReload?.({ onFailure: setLoadFailure });
    setLoading(load);
    await load;
    setLoading((latest) => (latest === load ? undefined : latest));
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
    <FieldLayout
      error={error}
      errorId={errorId}
      image={renderOverImage ? undefined : leftSideImage}
      pictureBoxStyle={leftContStyle}
      pictureStyle={leftImgStyle}
      style={bgStyle}
    >
      <Touchable
        {...browserState(listId, error.hasError ? errorId : undefined)}
        ref={field}
        role="combobox"
        accessibilityHint={error.hasError ? error.text : undefined}
        accessibilityLabel={accessibilityLabel}
        accessibilityValue={{ text: value }}
        aria-expanded={isOpen}
        disabled={disabled}
        onPress={() => void open()}
        style={styles.field}
      >
        <FieldFrame
          hasError={error.hasError}
          isFilled={value !== ''}
          isFocused={isOpen}
          label={placeHolderText}
          labelColor={AppColors.textGray}
        >
          {(fieldText) => (
            <>
              <Text numberOfLines={1} style={[fieldText, styles.value, { fontSize }]}>
                {value}
              </Text>
              {(!isMissing || onReload) && <FieldArrow />}
            </>
          )}
        </FieldFrame>
      </Touchable>
      {isOpen && (
        <DropdownList
          id={listId}
          label={accessibilityLabel}
          values={data.map((option) => option.value)}
          selected={data.findIndex((option) => option.value === value)}
          field={field}
          opensUpwards={dropdownPosition < 0}
          onChoose={choose}
          onClose={close}
        />
      )}
    </FieldLayout>
  );
};

/** ARIA attributes for browsers, which React Native's types do not include. */
const browserState = (listId: string, errorId?: string): object => ({
  'aria-haspopup': 'listbox',
  'aria-controls': listId,
  'aria-invalid': errorId !== undefined,
  'aria-describedby': errorId,
});

const styles = StyleSheet.create({
  field: { flex: 1 },
  value: { paddingRight: 20 },
});
