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
   * Loads the options again: a field is pressed whose options have not come. Its list waits for them, and a failure shows
   * under the field. Without it, a field without options has nothing to offer.
   */
  onReload?: (callbacks: Pick<Callbacks, 'onFailure'>) => Promise<unknown>;
  /** The `value` of the chosen option; empty for none. */
  value?: string;
  placeHolderText?: string;
  /** What it chooses, for screen readers, where its label stands beside the field. */
  accessibilityLabel?: string;
  onChangeText?: (value: string, index: number, data: readonly Option[]) => void;
  /** Below zero the list opens above the field, where the finger does not hide it, if there is room. */
  dropdownPosition?: number;
  fontSize?: number;
  /** Its text, or the whole record as a screen keeps it. An error without a text colours the field only. */
  error?: string | FieldError;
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
  // The options have not come.
  if (isOpen && isMissing && !loading) setOpen(false);

  const open = async () => {
    if (isMissing && !onReload) return;
    Keyboard.dismiss();
    setOpen(true);
    if (!isMissing) return;
    setLoadFailure('');
    // Whoever opens the list again asks again: the first request may lie on a dead line.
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

/** What a browser tells assistive technology about the field and React Native's types do not know. */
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
