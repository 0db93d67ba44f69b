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

/** Reduces fields to their values, because an error alone is no change. */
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
  /** The form without unsaved entries: as it was when the user first touched a field, or as last saved. */
  private savedForm?: Readonly<State>;

  /** Parts of the state that the user does not enter: data that was loaded, or how the form is displayed. */
  protected readonly nonFormState: readonly (keyof State)[] = [];

  private entriesIn(state: Readonly<State>) {
    return valuesOf(omit(state, ['isLoading', 'isSending', 'isAnswerLate', ...this.nonFormState]));
  }

  /** Whether entries would be lost if the screen closed now. */
  protected hasUnsavedEntries(): boolean {
    return this.savedForm !== undefined && !isEqual(this.entriesIn(this.state), this.entriesIn(this.savedForm));
  }

  /**
   * Called before a field changes. Whatever the form contains at the first call was loaded, not entered by the user.
   */
  protected touch = () => {
    this.savedForm ??= this.state;
    // Lets the touch through to the field.
    return false;
  };

  /**
   * Marks values as saved, so that Back does not ask about them: values saved before the form is sent, or changed
   * elsewhere.
   */
  protected markSaved(fields: Partial<State>) {
    if (this.savedForm) this.savedForm = { ...this.savedForm, ...fields };
  }

  /** Marks everything in the form as saved. */
  protected markAllSaved() {
    this.setState(null, () => {
      if (this.savedForm) this.savedForm = this.state;
    });
  }

  /** Shows the error of a value under its field, or clears it and calls `onValid`. */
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
   * Fills in the results of a look-up. `asked` is the state when it began: fields edited since then keep their text. If
   * the focused field receives a new text, that is selected, so that typing replaces it.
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

  /** Checks a form before it is sent. If a field fails, leads the user to it. */
  areValid(rules: Partial<Record<FieldName<State>, ValidationRule>>): boolean {
    const failure = this.firstFieldError(rules);
    if (failure !== undefined) this.refuseForm();
    return failure === undefined;
  }

  /** Refuses the form because of this field, for errors that no validation rule can find. */
  protected refuseField(fieldName: FieldName<State>, text: string) {
    this.updateError(true, text, false, fieldName);
    this.refuseForm();
  }

  protected refuseForm() {
    this.showErrorUI(ErrorTexts.plzFillDetailsProperly);
    this.leadToError();
  }

  /** Leads to the first field with an error, once that is drawn. It may be far from the button that was pressed. */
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
