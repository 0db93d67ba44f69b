import { isEqual, isPlainObject, mapValues, omit } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { showFirstInvalidField } from '@/ui/fields/invalidFields';
import type { TextField } from '@/ui/fields/TextField';
import { failureOf, type FieldError, validate, type ValidationRule } from '@/utils/validation';
import type { AnyScreenProps, ScreenProps, ScreenState } from './BaseTabScreen';
import { MessageScreen } from './MessageScreen';

/** A field of a form. The screen's state contains it under the field's name. */
export interface FormField<Value = string> {
  value: Value;
  error?: FieldError;
  isLookedUp?: boolean;
}

export const formField = (value = ''): FormField => ({ value });

/** A value from a look-up. It is selected when the field gets the focus, so that typing replaces it. */
export const lookedUpField = (value: string): FormField => ({ value, isLookedUp: true });

type FieldName<State> = {
  [Name in keyof State]-?: NonNullable<State[Name]> extends FormField<unknown> ? Name : never;
}[keyof State];

type FieldValue<State, Name extends keyof State> =
  NonNullable<State[Name]> extends FormField<infer Value> ? Value : never;

/** The fields that hold a text. */
type TextFieldName<State> = {
  [Name in keyof State]-?: NonNullable<State[Name]> extends FormField ? Name : never;
}[keyof State];

const textIn = <State>(state: State, name: TextFieldName<State>) => (state[name] as FormField | undefined)?.value;

/** Reduces fields to their values, for comparing two states of the form. A new error does not count as a change. */
const valuesOf = (fields: object) =>
  mapValues(fields as Record<string, unknown>, (field) =>
    isPlainObject(field) && 'value' in field ? field.value : field,
  );

/** A screen with the fields of a form, which the state contains by name. Handles typing, look-ups and checks. */
export class FieldScreen<
  Props extends AnyScreenProps = ScreenProps,
  State extends ScreenState = ScreenState,
> extends MessageScreen<Props, State> {
  /** The last field that got the focus. */
  private entered?: { name: TextFieldName<State>; input: TextField };
  /**
   * The form as it was when the user first touched a field, or when it was last saved. Differences from it are unsaved
   * entries.
   */
  private savedForm?: Readonly<State>;

  /** Parts of the state that are not the user's entries, such as loaded data or how the form is displayed. */
  protected readonly nonFormState: readonly (keyof State)[] = [];

  private entriesIn(state: Readonly<State>) {
    return valuesOf(omit(state, ['isLoading', 'isSending', 'isAnswerLate', ...this.nonFormState]));
  }

  /** Whether entries would be lost if the screen closed now. */
  protected hasUnsavedEntries(): boolean {
    return this.savedForm !== undefined && !isEqual(this.entriesIn(this.state), this.entriesIn(this.savedForm));
  }

  /**
   * Called before a field changes. At the first call, the form contains only loaded data, nothing that the user has
   * entered.
   */
  protected touch = () => {
    this.savedForm ??= this.state;
    // Returning false lets the field handle the touch.
    return false;
  };

  /**
   * Marks these values as saved, so that Back does not ask about them. For values that are saved before the form is
   * sent, or changed elsewhere.
   */
  protected markSaved(fields: Partial<State>) {
    if (this.savedForm) this.savedForm = { ...this.savedForm, ...fields };
  }

  protected markAllSaved() {
    this.setState(null, () => {
      if (this.savedForm) this.savedForm = this.state;
    });
  }

  /**
   * Checks a value. If it is invalid, shows the error under its field. Otherwise clears the error and calls `onValid`.
   */
  validation(rule: ValidationRule, value: unknown, fieldName: FieldName<State>, onValid?: () => void) {
    this.validationValue(
      rule,
      value,
      () => {
        this.updateError(false, '', false, fieldName);
        onValid?.();
      },
      (failure) => this.updateError(true, failure, false, fieldName),
    );
  }

  validationValue(rule: ValidationRule, value: unknown, onValid?: () => void, onInvalid?: (failure: string) => void) {
    const isAbsent = value === undefined || value === null;
    const unexplained = isAbsent ? AppStrings.error_cannot_be_empty : ErrorTexts.plzAddValuesProperly;
    validate(value, rule).then(
      () => onValid?.(),
      (failure?: string) => onInvalid?.(failure || unexplained),
    );
  }

  /**
   * The props that a `TextField` needs for this field. Editing clears the error. When `onChanged` is called, the state
   * already contains the text.
   */
  field(name: TextFieldName<State>, onChanged?: (text: string) => void) {
    const { value, error, isLookedUp } = this.state[name] as FormField;
    return {
      text: value,
      error,
      selectTextOnFocus: isLookedUp,
      onTextChange: (text: string) =>
        this.setState(
          (state) => ({ ...state, [name]: { value: text } }),
          () => onChanged?.(text),
        ),
      onFocus: (_text: string, input: TextField) => {
        this.entered = { name, input };
      },
    };
  }

  /**
   * Fills in the results of a look-up. `asked` is the state from when the look-up began: fields that the user has
   * edited since then keep their text. If the focused field gets a new text, the text is selected, so that typing
   * replaces it.
   */
  fillIn(fields: Partial<Record<TextFieldName<State>, FormField>>, asked: Readonly<State>, onFilled?: () => void) {
    const names = Object.keys(fields) as TextFieldName<State>[];
    const { name: entered, input } = this.entered ?? {};
    const isNews = entered && fields[entered]?.value !== (this.state[entered] as FormField).value;
    this.setState(
      (state) => {
        const untouched = names.filter((name) => textIn(state, name) === textIn(asked, name));
        return { ...state, ...Object.fromEntries(untouched.map((name) => [name, fields[name]])) };
      },
      () => {
        if (isNews && this.state[entered] === fields[entered]) input?.selectAll();
        onFilled?.();
      },
    );
  }

  /** Shows the errors of several fields and returns the first one. */
  firstFieldError(rules: Partial<Record<FieldName<State>, ValidationRule>>): string | undefined {
    const names = Object.keys(rules) as FieldName<State>[];
    const failures = names.map((name) => failureOf((this.state[name] as FormField<unknown>).value, rules[name]!));
    names.forEach((name, index) => this.updateError(failures[index] !== undefined, failures[index], false, name));
    return failures.find((failure) => failure !== undefined);
  }

  /** Checks a form before it is sent. If a field is invalid, scrolls to it. */
  areValid(rules: Partial<Record<FieldName<State>, ValidationRule>>): boolean {
    const failure = this.firstFieldError(rules);
    if (failure !== undefined) this.refuseForm();
    return failure === undefined;
  }

  /** Shows an error under this field and refuses the form. For errors that no validation rule can find. */
  protected refuseField(fieldName: FieldName<State>, text: string) {
    this.updateError(true, text, false, fieldName);
    this.refuseForm();
  }

  protected refuseForm() {
    this.showErrorUI(ErrorTexts.plzFillDetailsProperly);
    this.leadToError();
  }

  /**
   * Scrolls to the first field with an error, which may be far from the button that was pressed. Waits until the error
   * has been rendered.
   */
  protected leadToError() {
    this.setState(null, showFirstInvalidField);
  }

  updateError(hasError: boolean, text = '', showImage = false, fieldName: FieldName<State>) {
    this.setState((state) => ({
      ...state,
      [fieldName]: { ...state[fieldName], error: { hasError, text, showImage } },
    }));
  }

  updateValue<Name extends FieldName<State>>(value: FieldValue<State, Name>, fieldName: Name) {
    this.setState((state) => ({ ...state, [fieldName]: { ...state[fieldName], value } }));
  }
}
