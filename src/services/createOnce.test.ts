import { AxiosError } from 'axios';
import { expect, test, vi } from 'vitest';
import { createOnce } from './createOnce';
import { checkForErrors } from './errors';

const lost = new AxiosError('Network Error');
const refused = new AxiosError('No', undefined, undefined, {}, { status: 422 } as never);

/** A backend that wants a name, and whose answer to each further request is lost, a refusal or heard. */
const setUp = (...answers: (AxiosError | undefined)[]) => {
  const records: string[] = [];
  const create = vi.fn(async (name: string) => {
    const answer = answers.shift();
    if (name && !records.includes(name)) records.push(name);
    if (answer) throw answer;
    return { id: records.indexOf(name) };
  });
  const correct = vi.fn(async ({ id }: { id: number }, name: string) => {
    records[id] = name;
    return { id };
  });
  return { records, create, correct };
};

test.each([
  ['sent again as it was', ['Asha', 'Asha'], [lost], ['Asha']],
  ['changed since', ['Asha', 'Asha Rao'], [lost], ['Asha Rao']],
  ['changed since, twice unheard', ['Asha', 'Usha', 'Usha Rao'], [lost, lost], ['Usha Rao']],
  ['refused at first, without anyone hearing it', ['', 'Asha'], [lost, refused], ['Asha']],
])('a record whose answer got lost is made once: %s', async (_case, tries, answers, expected) => {
  const { records, create, correct } = setUp(...answers);
  const [form, add] = [{}, createOnce({ create, correct })];
  for (const name of tries) await add(name, form).catch(() => undefined);
  expect(records).toEqual(expected);
});

test('what another form makes, or the same one after a success, is a record of its own', async () => {
  const { records, create, correct } = setUp(lost);
  const [form, add] = [{}, createOnce({ create, correct })];
  await expect(add('Asha', form)).rejects.toBe(lost);
  await add('Binu', {});
  await add('Asha', form);
  await add('Chetan', form);
  expect(records).toEqual(['Asha', 'Binu', 'Chetan']);
});

test('one of several records of a form stays made while the form is sent again for another one', async () => {
  const { records, create, correct } = setUp();
  const [form, add] = [{}, createOnce({ create, correct, isOneOfSeveral: true })];
  for (const name of ['Asha', 'Asha', 'Asha Rao', 'Asha']) await add(name, form);
  expect(records).toEqual(['Asha']);
  expect(create).toHaveBeenCalledOnce();
});

test('a correction that is refused can be corrected; the record is not made anew', async () => {
  const { records, create, correct } = setUp(lost);
  const [form, add] = [{}, createOnce({ create, correct })];
  await expect(add('Asha', form)).rejects.toBe(lost);
  correct.mockRejectedValueOnce(refused);
  await expect(add('?', form)).rejects.toBe(refused);
  await add('Binu', form);
  expect(records).toEqual(['Binu']);
  expect(create).toHaveBeenCalledTimes(2);
});

test.each([
  ['came through: the user hears that it counts', true, ['Rent']],
  ['never arrived: what the form says now is made', false, ['Office rent']],
])('where nothing can be corrected, and the first try %s', async (_case, cameThrough, expected) => {
  const { records, create } = setUp(lost);
  const find = async (name: string) => (records.includes(name) ? { id: records.indexOf(name) } : undefined);
  const [form, add] = [{}, createOnce({ create, find })];
  await expect(add('Rent', form)).rejects.toBe(lost);
  if (!cameThrough) records.length = 0;
  const told = await add('Office rent', form).catch(checkForErrors);
  if (cameThrough) expect(told).toMatch(/^Already saved/);
  expect(records).toEqual(expected);
});
