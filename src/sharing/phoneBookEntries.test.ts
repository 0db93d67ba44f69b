import { expect, test } from 'vitest';
import { entriesOf } from './phoneBookEntries';

test('lists every phone number and email address of the phone book once', () => {
  const asha = { name: 'Asha', phones: ['98200 12345', '98200 54321'], emails: ['asha@example.in'] };
  const entries = entriesOf([
    asha,
    { ...asha, phones: ['\u202d+91 98200-12345\u202c'] },
    { name: '', phones: [], emails: ['shop@example.in'] },
    { name: 'Nobody', phones: [], emails: [] },
  ]);
  expect(entries).toEqual([
    { id: '', name: 'Asha', phone: '9820012345', email: 'asha@example.in' },
    { id: '', name: 'Asha', phone: '9820054321', email: '' },
    { id: '', name: 'Unknown', phone: '', email: 'shop@example.in' },
  ]);
});
