import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { GSTIN_FORM } from './gstin';

/** The error state of one form field, kept beside its value. */
export interface FieldError {
  hasError: boolean;
  text: string;
  showImage: boolean;
}

export interface ValidationRule {
  /** Some fields test it at every keystroke, so it may have to accept an unfinished value. */
  validation: RegExp;
  /** Shown when the value is wrong. */
  error: string;
  /** Shown when there is no value, instead of the general text. */
  errorWhenEmpty?: string;
}

const EMAIL = new RegExp(
  [
    /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@/,
    /(?:\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|(?:[a-z\d-]+\.)+[a-z]{2,})$/,
  ]
    .map(({ source }) => source)
    .join(''),
  'i',
);

const PHONE = /^\d{10}$/;

export const validationRules = {
  phone: { validation: PHONE, error: AppStrings.invalid_mobile_no_text },
  otp: { validation: /^\s*\d{1,6}\s*$/, error: 'Invalid OTP', errorWhenEmpty: 'Invalid OTP' },
  name: { validation: /^[^]{3,}$/, error: 'Invalid Name', errorWhenEmpty: 'Invalid Name' },
  companyPassword: { validation: /^.+$/, error: AppStrings.error_cannot_be_empty },
  // Spaces and line breaks alone count as empty.
  notEmpty: { validation: /\S/, error: AppStrings.error_cannot_be_empty },
  pincode: { validation: /^.{6}$/, error: AppStrings.error_pincode, errorWhenEmpty: AppStrings.error_pincode },
  /** Also accepts an empty text, small letters, and spaces around the GSTIN. */
  gstin: { validation: new RegExp(`^\\s*${GSTIN_FORM}?\\s*$`, 'i'), error: AppStrings.error_gstin },
  onlyNumbers: { validation: /^\d+$/, error: AppStrings.error_onlyNumbers },
  // Accepts "-" and "5." too, because fields test the amount while it is still being typed.
  currency: { validation: /^[+-]?(?:\d+(?:\.\d{0,2})?)?$/, error: '' },
  /** An amount that has been typed completely. */
  amount: { validation: /^[+-]?(?:\d+(?:\.\d{0,2})?|\.\d{1,2})$/, error: '' },
  email: { validation: EMAIL, error: AppStrings.error_email },
} satisfies Record<string, ValidationRule>;

/** A rule for a required field. `prompt` asks for the missing value. */
export const required = (prompt: string): ValidationRule => ({
  validation: /\S/,
  error: prompt,
  errorWhenEmpty: prompt,
});

/** Returns the value as text, or rejects with the rule's error text. A missing value rejects without a text. */
export const validate = async (value: unknown, rule?: ValidationRule): Promise<string> => {
  if (!rule) throw 'Invalid ';
  if (value === undefined || value === null) throw undefined;
  const text = String(value);
  if (!rule.validation.test(text)) throw rule.error;
  return text;
};

/** The error text for the user, or undefined if the value is valid. */
export const failureOf = (value: unknown, { validation, error, errorWhenEmpty }: ValidationRule) => {
  if (validation.test(String(value ?? ''))) return undefined;
  if (value === undefined || value === null || value === '') return errorWhenEmpty ?? AppStrings.error_cannot_be_empty;
  return error || ErrorTexts.plzAddValuesProperly;
};

export const validateEmail = (value: unknown): boolean => EMAIL.test(String(value));

export const validatePhoneNumber = (value: unknown): boolean => PHONE.test(String(value));
