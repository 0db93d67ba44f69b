import { expect, test } from 'vitest';
import { toTypedContact } from './typedContact';

test.each([
  ['MEERA@Example.com', { email: 'MEERA@Example.com', name: 'MEERA@Example.com' }],
  ['9876543210', { phone: 9876543210, name: '9876543210' }],
  ['987654321', {}],
  ['Meera', {}],
])('the typed text %s becomes the contact %o', (text, contact) => {
  expect(toTypedContact(text)).toEqual(contact);
});
