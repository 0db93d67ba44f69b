import { isEqual, isPlainObject, mapValues, omit } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { showFirstRefused } from '@/ui/fields/refusedFields';
import type { TextField } from '@/ui/fields/TextField';
import { failureOf, type FieldError, validate, type ValidationRule } from '@/utils/validation';
import type { AnyScreenProps, ScreenProps, ScreenState } from './BaseTabScreen';
import { MessageScreen } from './MessageScreen';

/** A form field as the screen's state holds it, under the field's name. */
export interface FormField<Value = string> {
  value: Value;
  error?: FieldError;
  isFound?: boolean;
}

export const filled = (value = ''): FormField => ({ value });

/** What a look-up has brought. Whoever goes on to this field and types replaces it, in place of writing behind it. */
export const found = (value: string): FormField => ({ value, isFound: true });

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

/** Fields with the same texts are the same, whatever was wrong with them. */
const valuesOf = (fields: object) =>
  mapValues(fields as Record<string, unknown>, (field) =>
    isPlainObject(field) && 'value' in field ? field.value : field,
  );

/** The fields of a form, which stand in the state under their names: what is typed, looked up and checked. */
export class FieldScreen<
  Props extends AnyScreenProps = ScreenProps,
  State extends ScreenState = ScreenState,
> extends MessageScreen<Props, State> {
  /** The field that has got the focus last. */
  private entered?: { name: TextFieldName<State>; input: TextField };
  /** The form as the user has found it, once they have touched a field. */
  private found?: Readonly<State>;

  /** What of the state is not entered by the user, but loaded, or only says how the form is shown. */
  protected readonly notEntered: readonly (keyof State)[] = [];

  private entriesIn(state: Readonly<State>) {
    return valuesOf(omit(state, ['isLoading', 'isSending', 'isAnswerLate', ...this.notEntered]));
  }

  /** Whether something would get lost if the screen closed now. */
  protected hasEntries(): boolean {
    return this.found !== undefined && !isEqual(this.entriesIn(this.state), this.entriesIn(this.found));
  }

  /** Called before a field changes: what stands in the form by then has come from a record, not from the user. */
  protected touch = () => {
    this.found ??= this.state;
    // The touch goes on to the field.
    return false;
  };

  /** For what has been stored before the form is sent, or has changed there. */
  protected noteStored(fields: Partial<State>) {
    if (this.found) this.found = { ...this.found, ...fields };
  }

  /** All that stands in the form has been saved. */
  protected endEntries() {
    this.setState(null, () => {
      if (this.found) this.found = this.state;
    });
  }

  /** Shows under the field why its value fails, or clears the error and goes on with `onValid`. */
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

  /** What a `TextField` needs of a form field. Its error goes when it is edited. `onChanged` finds the text in the state. */
  field(name: TextFieldName<State>, onChanged?: (text: string) => void) {
    const { value, error, isFound } = this.state[name] as FormField;
    return {
      text: value,
      error,
      selectTextOnFocus: isFound,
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
   * Fills in what a look-up has brought. Fields that the user has edited since it began, in the state `asked`, keep
   * their text. Whoever is about to type into one replaces what has come.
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

  /** Shows under each of several fields why it fails, and answers the first reason. */
  failureAmong(rules: Partial<Record<FieldName<State>, ValidationRule>>): string | undefined {
    const names = Object.keys(rules) as FieldName<State>[];
    const failures = names.map((name) => failureOf((this.state[name] as FormField<unknown>).value, rules[name]!));
    names.forEach((name, index) => this.updateError(failures[index] !== undefined, failures[index], false, name));
    return failures.find((failure) => failure !== undefined);
  }

  /** Checks a form that is to be sent. */
  areValid(rules: Partial<Record<FieldName<State>, ValidationRule>>): boolean {
    const failure = this.failureAmong(rules);
    if (failure !== undefined) this.refuseForm();
    return failure === undefined;
  }

  /** For what no rule can judge: the form is not sent because of this field. */
  protected refuseField(fieldName: FieldName<State>, text: string) {
    this.updateError(true, text, false, fieldName);
    this.refuseForm();
  }

  protected refuseForm() {
    this.showErrorUI(ErrorTexts.plzFillDetailsProperly);
    this.leadToError();
  }

  /** To the first field that says what is wrong with it, once that is drawn. It may be far from the button that was pressed. */
  protected leadToError() {
    this.setState(null, showFirstRefused);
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
