import { showFirstError } from '@/platform/showFirstError';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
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

/** The fields of a form, which stand in the state under their names: what is typed, looked up and checked. */
export class FieldScreen<
  Props extends AnyScreenProps = ScreenProps,
  State extends ScreenState = ScreenState,
> extends MessageScreen<Props, State> {
  /** The field that has got the focus last. */
  private entered?: { name: TextFieldName<State>; input: TextField };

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
        const untouched = names.filter((name) => state[name] === asked[name]);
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

  /** Checks a form that is to be sent, and leads to the first field that fails. Who is still typing is not led away. */
  areValid(rules: Partial<Record<FieldName<State>, ValidationRule>>): boolean {
    const failure = this.failureAmong(rules);
    if (failure !== undefined) showFirstError(failure);
    return failure === undefined;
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
