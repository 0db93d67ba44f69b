import { AxiosError } from 'axios';
import { expect, test, vi } from 'vitest';
import { createOnce, leaveWarningOf } from './createOnce';
import { checkForErrors } from './errors';

const lost = new AxiosError('Network Error');
const refused = new AxiosError('No', undefined, undefined, {}, { status: 422 } as never);

/**
 * A fake backend that requires a name and recognises keys. `answers` lists what gets lost, one entry per request:
 * 'before' loses the request itself, 'after' only its reply. Further requests are answered.
 */
const setUp = (...answers: ('before' | 'after')[]) => {
  const records: string[] = [];
  const made = new Map<string, { id: number }>();
  const create = vi.fn(async (name: string, key: string) => {
    const answer = answers.shift();
    if (answer === 'before') throw lost;
    if (!name) throw refused;
    const record = made.get(key) ?? { id: records.push(name) - 1 };
    made.set(key, record);
    if (answer) throw lost;
    return record;
  });
  const correct = vi.fn(async ({ id }: { id: number }, name: string) => {
    records[id] = name;
    return { id };
  });
  return { records, create, correct };
};

test.each([
  ['the form is sent again unchanged', ['Asha', 'Asha'], ['after'], ['Asha']],
  ['the form is changed and sent again', ['Asha', 'Asha Rao'], ['after'], ['Asha Rao']],
  ['the form is changed, and its first request never arrived', ['Asha', 'Asha Rao'], ['before'], ['Asha Rao']],
  ['the second reply is lost as well', ['Asha', 'Usha', 'Usha Rao'], ['after', 'after'], ['Usha Rao']],
  ['the form is changed, and changed back', ['Asha', 'Usha', 'Asha'], ['before', 'after'], ['Asha']],
  ['the second attempt is refused', ['Asha', '', 'Usha'], ['before'], ['Usha']],
] as const)('a lost reply does not create a second record: %s', async (_case, tries, answers, expected) => {
  const { records, create, correct } = setUp(...answers);
  const [form, add] = [{}, createOnce({ create, correct })];
  for (const name of tries) await add(name, form).catch(() => undefined);
  expect(records).toEqual(expected);
});

test('each form creates a record of its own', async () => {
  const { records, create, correct } = setUp('after');
  const [form, add] = [{}, createOnce({ create, correct })];
  await expect(add('Asha', form)).rejects.toBe(lost);
  await add('Asha', {});
  await add('Asha', undefined);
  await add('Asha', form);
  expect(records).toEqual(['Asha', 'Asha', 'Asha']);
});

test('a refused or lost correction can be corrected again, without creating another record', async () => {
  const { records, create, correct } = setUp('after');
  const [form, add] = [{}, createOnce({ create, correct })];
  await expect(add('Asha', form)).rejects.toBe(lost);
  await expect(add('', form)).rejects.toBe(refused);
  expect(leaveWarningOf(form)).toContain('may already be saved');
  correct.mockRejectedValueOnce(refused);
  await expect(add('?', form)).rejects.toBe(refused);
  expect(leaveWarningOf(form)).toContain('was saved the first time');
  correct.mockImplementationOnce(async ({ id }, name) => {
    records[id] = name;
    throw lost;
  });
  await expect(add('Binu', form)).rejects.toBe(lost);
  await add('Asha', form);
  expect(leaveWarningOf(form)).toBeUndefined();
  expect(records).toEqual(['Asha']);
});

test('if the backend does not return the id of a new record, the user hears that only the first entry is saved', async () => {
  const add = createOnce({ create: vi.fn(async () => ({})).mockRejectedValueOnce(lost), correct: vi.fn() });
  const form = {};
  await expect(add('Rent', form)).rejects.toBe(lost);
  expect(await add('Office rent', form).catch(checkForErrors)).toMatch(/^Already saved/);
});
