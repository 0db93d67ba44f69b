import { expect, test } from 'vitest';
import { validate, validateEmail, validatePhoneNumber, validationRules } from './validation';

const { phone, otp, name, notEmpty, pincode, gstin, onlyNumbers, currency, email } = validationRules;

test.each([
  [phone, [9876543210, '9876543210'], ['98765 43210', '987654321', '+919876543210'], phone.error],
  [otp, ['1', '123456'], ['1234567', '12a'], 'Invalid OTP'],
  [name, ['Raj'], ['Al'], 'Invalid Name'],
  [notEmpty, ['12 MG Road\nPune', 0], ['', ' '], 'cannot be empty'],
  [pincode, ['400001', '40000a'], ['40000'], 'should be of 6 characters'],
  [gstin, ['', '27AAPFU0939F1ZV', ' 27aapfu0939f1zv'], ['27AAPFU0939F1Z', 'AAPFU0939F', 'none'], gstin.error],
  [gstin, ['07DELS12345A1DF', '27AAPFU0939F1CV', '0717UNO00157UNO', '9917SGP29001OST'], [], gstin.error],
  [onlyNumbers, ['400001'], ['40000a', ''], 'must be numbers only'],
  // "-" and "5." are amounts that are still being typed.
  [currency, ['', '-', '5.', '-12.50', '+3'], ['1.234', '5-3', '1,000', '.5'], ''],
  [
    email,
    ['Asha.Rao@Example.co.in', '"a b"@example.com', 'asha@[10.0.0.1]'],
    ['asha@example', 'asha@example.c', '.asha@example.com', 'asha.@example.com', 'asha rao@example.com'],
    'not a valid email',
  ],
])('the rule %o accepts valid values and refuses others', async (rule, right, wrong, text) => {
  for (const value of right) await expect(validate(value, rule)).resolves.toBe(String(value));
  for (const value of wrong) await expect(validate(value, rule)).rejects.toBe(text);
});

test('a missing rule fails with a text, a missing value without one', async () => {
  await expect(validate('x')).rejects.toBe('Invalid ');
  await expect(validate(undefined, notEmpty)).rejects.toBeUndefined();
});

test('a very long text is refused without delay', () => {
  expect(validateEmail(`${'a.'.repeat(50_000)}@`)).toBe(false);
  expect(validateEmail(`a@${'a'.repeat(50_000)}`)).toBe(false);
  expect(validatePhoneNumber('9876543210\n')).toBe(false);
});
