import { type Ref, useState } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { FieldFrame } from './FieldFrame';
import { growingInput, onEnter, selectEntered, selectsByItself } from './fieldPlatform';

interface MaterialTextFieldProps extends TextInputProps {
  label: string;
  value: string;
  inputRef: Ref<TextInput>;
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
  onFocus,
  onBlur,
  selectTextOnFocus,
  ...input
}: MaterialTextFieldProps) => {
  const [isFocused, setFocused] = useState(false);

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
          ref={inputRef}
          underlineColorAndroid="transparent"
          selectTextOnFocus={selectsByItself && selectTextOnFocus}
          onFocus={(event) => {
            if (selectTextOnFocus) selectEntered(event.target as never);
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
  // The line under the field shows the focus, not a browser's ring.
  input: { outlineStyle: 'solid', outlineWidth: 0, textAlignVertical: 'top' },
});
