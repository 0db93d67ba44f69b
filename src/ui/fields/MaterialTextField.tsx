import { type RefObject, useContext, useEffect, useState } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { WindowShown } from '@/ui/sheets/windowShown';
import { FieldFrame } from './FieldFrame';
import { growingInput, onEnter, selectEntered, selectsByItself } from './fieldPlatform';

/** Milliseconds to wait after a dialog has opened, because its fields cannot get the focus any earlier. */
const FOCUS_COMES_MS = 100;

interface MaterialTextFieldProps extends TextInputProps {
  label: string;
  value: string;
  inputRef: RefObject<TextInput | null>;
  hasError: boolean;
  tintColor?: ColorValue;
  highlightColor?: ColorValue;
  fieldStyle: StyleProp<ViewStyle>;
}

/** A text input with a floating label and a line that shows the focus. */
export const MaterialTextField = ({
  label,
  inputRef,
  hasError,
  tintColor,
  highlightColor,
  fieldStyle,
  style,
  autoFocus = false,
  onFocus,
  onBlur,
  selectTextOnFocus,
  ...input
}: MaterialTextFieldProps) => {
  const [isFocused, setFocused] = useState(false);
  const isWindowShown = useContext(WindowShown);
  const [waitsForWindow] = useState(autoFocus && !isWindowShown);
  useEffect(() => {
    if (!waitsForWindow || !isWindowShown) return;
    const timer = setTimeout(() => inputRef.current?.focus(), FOCUS_COMES_MS);
    return () => clearTimeout(timer);
  }, [waitsForWindow, isWindowShown, inputRef]);

  return (
    <FieldFrame
      label={label}
      isFilled={input.value !== ''}
      isFocused={isFocused}
      hasError={hasError}
      lineColor={tintColor}
      focusColor={highlightColor}
      style={fieldStyle}
    >
      {(fieldText) => (
        <TextInput
          {...onEnter}
          {...input}
          autoFocus={autoFocus && !waitsForWindow}
          ref={inputRef}
          underlineColorAndroid="transparent"
          // Off while the user types. Otherwise Android selects the text again when the field moves, such as below a new
          // error, and the next key replaces it: 150 becomes 50.
          selectTextOnFocus={selectsByItself && selectTextOnFocus && !isFocused}
          onFocus={(event) => {
            if (selectTextOnFocus) selectEntered(event.target as never, input.value);
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[fieldText, styles.input, input.multiline && growingInput, style]}
        />
      )}
    </FieldFrame>
  );
};

const styles = StyleSheet.create({
  // Removes the browser's outline, because the line under the field shows the focus.
  input: { outlineStyle: 'solid', outlineWidth: 0, textAlignVertical: 'top' },
});
