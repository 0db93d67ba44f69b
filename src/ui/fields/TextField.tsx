import { Component, createRef, type RefObject } from 'react';
import {
  type ColorValue,
  type GestureResponderEvent,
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
  type ViewStyle,
} from 'react-native';
import { renderNow } from '@/platform/renderNow';
import { isSecondTap } from '@/platform/touch';
import { Touchable } from '@/ui/buttons/Touchable';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';
import { FieldLayout } from './FieldLayout';
import { keepCaret, numericKeyboard, onPressed, selectText, signedKeyboard } from './fieldPlatform';
import { acceptedText, type InputFilter, isPasted, refusalOf } from './inputFilter';
import { MaterialTextField } from './MaterialTextField';

export interface TextFieldProps
  extends InputFilter, Pick<TextInputProps, 'autoCapitalize' | 'autoComplete' | 'textContentType'> {
  /** Store a typed amount as a string: the number 0 would show an empty field, and "5." would lose its point. */
  text?: string | number | null;
  onTextChange: (text: string) => void;
  placeHolderText?: string;
  /** For screen readers, if the field's label is a separate text beside it. */
  accessibilityLabel?: string;
  error?: FieldError;

  /** "numeric" also selects the whole text on focus. */
  keyboardType?: TextInputProps['keyboardType'];
  selectTextOnFocus?: boolean;
  password?: boolean;
  multiline?: boolean;
  editable?: boolean;
  autoFocus?: boolean;

  /** The field that gets the focus when the user submits this one. */
  nextFocus?: RefObject<TextField | null>;
  onSubmitEditing?: (text: string) => void;
  onEndEditing?: (text: string) => void;
  onFocus?: (text: string, field: TextField) => void;

  leftSideImage?: ImageSourcePropType;
  leftSideSvg?: SvgDrawing;
  /** Hides the left picture and icon. */
  renderOverImage?: boolean;
  leftImageContStyle?: StyleProp<ViewStyle>;
  leftImageStyle?: StyleProp<ImageStyle>;
  rightSideImage?: ImageSourcePropType;
  rightSideSvg?: SvgDrawing;
  rightImageStyle?: StyleProp<ImageStyle>;
  /** Tells screen readers what pressing the right picture does. */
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

const MOST_QUOTED = 40;

/** The app's text input. The caller stores the text, and `onTextChange` receives only texts that pass the filter. */
export class TextField extends Component<TextFieldProps> {
  private static count = 0;

  private readonly input = createRef<TextInput>();
  private readonly errorId = `field-error-${(TextField.count += 1)}`;
  /** The text that the field had when it got the focus. */
  private enteredText?: string;
  /** The text that was typed last, until it is rendered. A busy phone reports several keys before that. */
  private typedText?: string;
  /** When the field was last pressed since it got the focus. */
  private pressedAt?: number;

  override componentDidUpdate() {
    this.typedText = undefined;
  }

  getRef = () => this.input.current;

  getFocus = () => this.input.current?.focus();

  /** Selects the text, so that the next key replaces it. */
  selectAll = () => {
    if (this.input.current?.isFocused()) selectText(this.input.current, this.shownText);
  };

  focusNext = () => this.props.nextFocus?.current?.getFocus();

  private get shownText() {
    const { text } = this.props;
    return text ? String(text) : '';
  }

  private get selectsOnFocus() {
    return this.props.selectTextOnFocus || this.props.keyboardType === 'numeric';
  }

  private enter = () => {
    this.enteredText = this.shownText;
    this.props.onFocus?.(this.shownText, this);
  };

  private leave = () => {
    this.pressedAt = undefined;
    this.props.onEndEditing?.(this.shownText);
  };

  /**
   * The first press into the field moves the caret and so undoes the selection made on focus. This selects the text
   * again, in amounts also after a double tap. Otherwise typing 25 over a "1" would give 125.
   */
  private press = (event: GestureResponderEvent, hasSetCaret: boolean) => {
    const now = performance.now();
    const isFirst = this.pressedAt === undefined;
    const isDoubleTap = isSecondTap(event, now - (this.pressedAt ?? -Infinity));
    const selectsAgain = isFirst || (isDoubleTap && this.props.keyboardType === 'numeric');
    this.pressedAt = now;
    if (selectsAgain && hasSetCaret && this.enteredText === this.shownText) this.selectAll();
  };

  private changeText = ({ nativeEvent, target }: NativeSyntheticEvent<TextInputChangeEventData>) => {
    const { text } = nativeEvent;
    const taken = acceptedText(text, this.props);
    // iPhones also report the unchanged text of a multiline field, as soon as the user taps into it.
    if (taken !== undefined && taken !== (this.typedText ?? this.shownText)) {
      this.typedText = taken;
      this.props.onTextChange(taken);
      return;
    }
    // Only in development, because the log of a user's phone must not contain the amounts that they type.
    if (__DEV__) console.log(refusalOf(text, this.props));
    // The whole text was selected, so the refused key has replaced it. The old text is restored: select it again.
    if (taken === undefined && text.length < 2) selectText(this.input.current, this.shownText);
    else keepCaret(target as never);
    if (taken === undefined && isPasted(text, this.shownText)) {
      showMessageInView(`"${text.slice(0, MOST_QUOTED)}" cannot be entered here`);
    }
  };

  private submit = (text: string) => {
    renderNow();
    this.focusNext();
    this.props.onSubmitEditing?.(text);
  };

  private renderRightSide() {
    const { rightSideImage, rightSideSvg, rightImageStyle, onRightSideClick } = this.props;
    if (!rightSideImage && !rightSideSvg) return null;
    return (
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={this.props.rightSideLabel ?? this.props.placeHolderText}
        onPress={() => onRightSideClick?.()}
        style={styles.rightSide}
      >
        {rightSideImage && <Image source={rightSideImage} style={[styles.icon, rightImageStyle]} />}
        {rightSideSvg && <SvgIcon source={rightSideSvg} style={[styles.icon, rightImageStyle]} />}
      </Touchable>
    );
  }

  private renderAction() {
    const { showActionButton, actionButtonText, actionButtonPress, actionDisabled, actionButtonStyle } = this.props;
    if (!showActionButton) return null;
    return (
      <Touchable
        accessibilityRole="button"
        disabled={actionDisabled}
        onPress={() => actionButtonPress?.()}
        style={styles.action}
      >
        <Text style={[styles.actionText, actionButtonStyle]}>{actionButtonText}</Text>
      </Touchable>
    );
  }

  override render() {
    const { placeHolderText = '', error, keyboardType = 'default', multiline = false, nextFocus } = this.props;
    const hasError = error?.hasError ?? false;
    const hasRightSide = Boolean(this.props.rightSideImage || this.props.rightSideSvg);
    const hasPicture = !this.props.renderOverImage;
    const isEditable = this.props.editable ?? true;
    const amountKeyboard = this.props.signed ? signedKeyboard : numericKeyboard;
    // Android would begin a password with a capital, which the user can't see.
    const isLiteral = this.props.password || keyboardType === 'email-address';

    return (
      <FieldLayout
        action={this.renderAction()}
        columnStyle={{ marginLeft: this.props.textLeftMargin, marginTop: this.props.textTopMargin }}
        error={error}
        errorId={this.errorId}
        image={hasPicture ? this.props.leftSideImage : undefined}
        pictureBoxStyle={this.props.leftImageContStyle}
        pictureStyle={this.props.leftImageStyle}
        style={this.props.bgStyle}
        svg={hasPicture ? this.props.leftSideSvg : undefined}
      >
        <MaterialTextField
          {...errorState(hasError, this.errorId)}
          accessibilityHint={hasError ? error?.text : undefined}
          accessibilityLabel={this.props.accessibilityLabel ?? placeHolderText}
          autoCapitalize={this.props.autoCapitalize ?? (isLiteral ? 'none' : undefined)}
          autoComplete={this.props.autoComplete ?? 'off'}
          autoFocus={this.props.autoFocus}
          editable={isEditable}
          fieldStyle={[styles.field, this.props.textFieldStyle]}
          hasError={hasError}
          highlightColor={this.props.highlightColor}
          inputRef={this.input}
          keyboardType={keyboardType === 'numeric' && !this.props.onlyNumbers ? amountKeyboard : keyboardType}
          label={placeHolderText}
          multiline={multiline}
          {...(this.selectsOnFocus && onPressed(this.press))}
          onBlur={this.leave}
          onChange={this.changeText}
          onFocus={this.enter}
          onSubmitEditing={({ nativeEvent }) => this.submit(nativeEvent.text)}
          // In a field of several lines, an iPhone's "Done" key would add a line.
          returnKeyType={multiline ? undefined : 'done'}
          secureTextEntry={this.props.password}
          selectTextOnFocus={this.selectsOnFocus}
          style={[hasRightSide && styles.besideRightSide, hasError && styles.wrongText, this.props.textInputStyle]}
          // Keeps the keyboard open while the focus moves to the next field.
          submitBehavior={nextFocus && !multiline ? 'submit' : undefined}
          textContentType={this.props.textContentType}
          tintColor={this.props.tintColor ?? (isEditable ? undefined : AppTheme.lightSecondaryTextColor)}
          value={this.shownText}
        />
        {this.renderRightSide()}
      </FieldLayout>
    );
  }
}

/**
 * Links the error text to the input for screen readers in browsers. React Native's types lack these attributes. On
 * phones, the input's `accessibilityHint` contains the error.
 */
const errorState = (hasError: boolean, errorId: string): object =>
  hasError ? { 'aria-invalid': true, 'aria-describedby': errorId } : {};

const styles = StyleSheet.create({
  field: { flex: 1 },
  wrongText: { color: AppTheme.errorTextColor },
  icon: { width: 20, height: 20, resizeMode: 'contain' },
  // The touch area is as high as the field and reaches the edge of the form. It ends above the action text, which can
  // be tapped itself.
  rightSide: {
    position: 'absolute',
    right: -10,
    bottom: 0,
    minWidth: 44,
    minHeight: 44,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    paddingRight: 10,
    paddingBottom: 5,
  },
  besideRightSide: { paddingRight: 34 },
  action: { marginBottom: -28, paddingBottom: 28 },
  actionText: {
    marginTop: 3,
    fontFamily: AppTheme.appRegularFont,
    fontSize: 11,
    color: AppTheme.darkSecondaryTextColor,
  },
});
