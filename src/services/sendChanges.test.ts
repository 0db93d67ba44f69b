import { AxiosError } from 'axios';
import { expect, test } from 'vitest';
import { sendChanges } from './sendChanges';

const lost = new AxiosError('Network Error');
const answeredWith = (status: number) => new AxiosError('No', undefined, undefined, {}, { status } as never);

test.each([
  ['has got lost is sent once more', lost, { pan: 'old' }],
  ['has got lost behind a proxy, too', answeredWith(502), { pan: 'old' }],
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
