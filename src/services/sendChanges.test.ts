import { AxiosError } from 'axios';
import { expect, test } from 'vitest';
import { sendChanges } from './sendChanges';

const lost = new AxiosError('Network Error');
const answeredWith = (status: number) => new AxiosError('No', undefined, undefined, {}, { status } as never);

test.each([
  ['has got lost is sent once more', lost, { pan: 'old' }],
  ['has failed at a proxy (502) is sent once more', answeredWith(502), { pan: 'old' }],
  ['was refused is left alone: another phone may have entered the right one', answeredWith(422), {}],
])('a field that is put back after its change %s', async (_case, failure, expected) => {
  const filledWith = { pan: 'old', city: 'Surat' };
  const sent: object[] = [];
  const send = async (changes: object) => void sent.push(changes);
  await sendChanges({ data: filledWith, filledWith }, send);
  const sending = sendChanges({ data: { ...filledWith, pan: 'new' }, filledWith }, async (changes) => {
    await send(changes);
    throw failure;
  });
  await expect(sending).rejects.toBe(failure);
  await sendChanges({ data: filledWith, filledWith }, send);
  expect(sent).toEqual([{}, { pan: 'new' }, expected]);
});

test('a value from another phone is replaced only after the user has been told of it', async () => {
  const filledWith = { price: 250, unit: 'pcs' };
  const form = { data: { price: 260, unit: 'pcs' }, filledWith };
  const refused = answeredWith(422);
  refused.response!.data = { error: { details: { stored: { price: 255 } } } };
  const replaced: object[][] = [];
  const answers = [lost, refused];
  const send = async (_changes: object, replaces: object[]) => {
    replaced.push(replaces);
    const failure = answers.shift();
    if (failure) throw failure;
  };
  await sendChanges(form, send).catch(() => undefined);
  await sendChanges(form, send).catch(() => undefined);
  await sendChanges(form, send);
  const known = [{ price: 250 }, { price: 260 }, { price: 255 }];
  expect(replaced).toEqual([known.slice(0, 1), known.slice(0, 2), known]);
});
