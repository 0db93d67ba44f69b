import { Component, createRef, type RefObject } from 'react';
import {
  type ColorValue,
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextInput,
  type TextInputChangeEventData,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';
import { FieldFooter } from './FieldFooter';
import { keepCaret, numericKeyboard } from './fieldPlatform';
import { FOCUS_GREY, REST_GREY } from './greys';
import { type InputFilter, refusalOf } from './inputFilter';
import { MaterialTextField } from './MaterialTextField';

export interface TextFieldProps
  extends InputFilter, Pick<TextInputProps, 'autoCapitalize' | 'autoComplete' | 'textContentType'> {
  /** Amounts are kept as typed: as a number, 0 shows an empty field and "5." loses its point. */
  text?: string | number | null;
  onTextChange: (text: string) => void;
  placeHolderText?: string;
  error?: FieldError;

  /** "numeric" also selects the whole text on focus. */
  keyboardType?: TextInputProps['keyboardType'];
  selectTextOnFocus?: boolean;
  password?: boolean;
  multiline?: boolean;
  editable?: boolean;
  autoFocus?: boolean;

  /** Takes the focus when this field is submitted. */
  nextFocus?: RefObject<TextField | null>;
  onSubmitEditing?: (text: string) => void;
  onEndEditing?: (text: string) => void;
  onFocus?: (text: string) => void;

  leftSideImage?: ImageSourcePropType;
  leftSideSvg?: SvgDrawing;
  /** Leaves out the left picture and icon. */
  renderOverImage?: boolean;
  leftImageContStyle?: StyleProp<ViewStyle>;
  leftImageStyle?: StyleProp<ImageStyle>;
  rightSideImage?: ImageSourcePropType;
  rightSideSvg?: SvgDrawing;
  rightImageStyle?: StyleProp<ImageStyle>;
  /** What a press on the right picture does, in words for screen readers. */
  rightSideLabel?: string;
  onRightSideClick?: () => void;

  showActionButton?: boolean;
  actionButtonText?: string;
  actionButtonPress?: () => void;
  actionDisabled?: boolean;
  actionButtonStyle?: StyleProp<TextStyle>;

  bgStyle?: StyleProp<ViewStyle>;
  textLeftMargin?: number;
  textTopMargin?: number;
  textFieldStyle?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  tintColor?: ColorValue;
  highlightColor?: ColorValue;
}

/** The app's text input. It shows what its caller keeps, and passes on only texts that its filter takes. */
export class TextField extends Component<TextFieldProps> {
  private static count = 0;

  private readonly input = createRef<TextInput>();
  private readonly errorId = `field-error-${(TextField.count += 1)}`;

  getRef = () => this.input.current;

  getFocus = () => this.input.current?.focus();

  focusNext = () => this.props.nextFocus?.current?.getFocus();

  private get shownText() {
    const { text } = this.props;
    return text ? String(text) : '';
  }

  private changeText = ({ nativeEvent: { text }, target }: NativeSyntheticEvent<TextInputChangeEventData>) => {
    const refusal = refusalOf(text, this.props);
    if (refusal === undefined) {
      this.props.onTextChange(text);
      return;
    }
    // Typed amounts do not belong in the log of a user's phone.
    if (__DEV__) console.log(refusal);
    keepCaret(target as never);
  };

  private submit = (text: string) => {
    this.focusNext();
    this.props.onSubmitEditing?.(text);
  };

  private renderLeftSide() {
    const { error, leftSideImage, leftSideSvg, renderOverImage, leftImageContStyle, leftImageStyle } = this.props;
    if (renderOverImage || !(leftSideImage || leftSideSvg)) return null;
    return (
      <View style={[styles.leftSide, leftImageContStyle]}>
        {leftSideImage && <Image source={leftSideImage} style={[styles.icon, leftImageStyle]} />}
        {leftSideSvg && (
          <SvgIcon
            source={leftSideSvg}
            fillColor={error?.hasError ? AppTheme.errorTextColor : AppTheme.textFieldLogoColor}
            style={[styles.icon, leftImageStyle]}
          />
        )}
      </View>
    );
  }

  private renderRightSide() {
    const { rightSideImage, rightSideSvg, rightImageStyle, onRightSideClick } = this.props;
    if (!rightSideImage && !rightSideSvg) return null;
    return (
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={this.props.rightSideLabel ?? this.props.placeHolderText}
        activeOpacity={1}
        hitSlop={10}
        onPress={() => onRightSideClick?.()}
        style={styles.rightSide}
      >
        {rightSideImage && <Image source={rightSideImage} style={[styles.icon, rightImageStyle]} />}
        {rightSideSvg && <SvgIcon source={rightSideSvg} style={[styles.icon, rightImageStyle]} />}
      </TouchableOpacity>
    );
  }

  private renderAction() {
    const { showActionButton, actionButtonText, actionButtonPress, actionDisabled, actionButtonStyle } = this.props;
    if (!showActionButton) return null;
    return (
      <TouchableOpacity
        accessibilityRole="button"
        disabled={actionDisabled}
        hitSlop={12}
        onPress={() => actionButtonPress?.()}
      >
        <Text style={[styles.actionText, actionButtonStyle]}>{actionButtonText}</Text>
      </TouchableOpacity>
    );
  }

  override render() {
    const { placeHolderText = '', error, keyboardType = 'default', multiline = false, nextFocus } = this.props;
    const hasError = error?.hasError ?? false;
    const hasLeftSide = Boolean(this.props.leftSideImage || this.props.leftSideSvg);
    const hasRightSide = Boolean(this.props.rightSideImage || this.props.rightSideSvg);

    return (
      <View style={[styles.container, this.props.bgStyle]}>
        <View style={[styles.column, { marginLeft: this.props.textLeftMargin, marginTop: this.props.textTopMargin }]}>
          <View style={styles.fieldRow}>
            {this.renderLeftSide()}
            <MaterialTextField
              {...errorState(hasError, this.errorId)}
              accessibilityHint={hasError ? error?.text : undefined}
              autoCapitalize={this.props.autoCapitalize ?? (keyboardType === 'email-address' ? 'none' : undefined)}
              autoComplete={this.props.autoComplete ?? 'off'}
              autoFocus={this.props.autoFocus}
              editable={this.props.editable ?? true}
              fieldStyle={[styles.field, this.props.textFieldStyle]}
              highlightColor={this.props.highlightColor ?? FOCUS_GREY}
              inputRef={this.input}
              keyboardType={keyboardType === 'numeric' && !this.props.onlyNumbers ? numericKeyboard : keyboardType}
              label={placeHolderText}
              multiline={multiline}
              onBlur={() => this.props.onEndEditing?.(this.shownText)}
              onChange={this.changeText}
              onFocus={() => this.props.onFocus?.(this.shownText)}
              onSubmitEditing={({ nativeEvent }) => this.submit(nativeEvent.text)}
              returnKeyType="done"
              secureTextEntry={this.props.password}
              selectTextOnFocus={this.props.selectTextOnFocus || keyboardType === 'numeric'}
              style={[hasRightSide && styles.besideRightSide, hasError && styles.wrongText, this.props.textInputStyle]}
              // The keyboard stays up on its way to the next field.
              submitBehavior={nextFocus && !multiline ? 'submit' : undefined}
              textContentType={this.props.textContentType}
              tintColor={hasError ? AppColors.errorRed : (this.props.tintColor ?? REST_GREY)}
              value={this.shownText}
            />
            {this.renderRightSide()}
          </View>
          <FieldFooter id={this.errorId} error={error} errorStyle={hasLeftSide && styles.indented}>
            {this.renderAction()}
          </FieldFooter>
        </View>
      </View>
    );
  }
}

/** Ties the error text to the input in a browser, which React Native's types do not know. A phone reads the hint. */
const errorState = (hasError: boolean, errorId: string): object =>
  hasError ? { 'aria-invalid': true, 'aria-describedby': errorId } : {};

const styles = StyleSheet.create({
  container: { flexDirection: 'row', marginHorizontal: 10, marginTop: 25 },
  column: { flex: 6 },
  fieldRow: { flexDirection: 'row' },
  leftSide: { justifyContent: 'flex-end', marginRight: 5, marginBottom: 5 },
  icon: { width: 20, height: 20, resizeMode: 'contain' },
  field: { flex: 1, minHeight: 45, marginTop: 15 },
  wrongText: { color: AppColors.errorRed },
  rightSide: { position: 'absolute', right: 0, bottom: 5 },
  besideRightSide: { paddingRight: 25 },
  indented: { marginLeft: 30 },
  actionText: {
    marginTop: 3,
    fontFamily: AppTheme.appRegularFont,
    fontSize: 11,
    color: AppTheme.darkSecondaryTextColor,
  },
});
