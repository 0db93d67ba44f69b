import { expect, test, vi } from 'vitest';
import { beginWaiting } from '@/services/waiting';
import { FieldLookUp } from './FieldLookUp';

test('a code that the network kept from being found is looked up again when the form is sent again', async () => {
  let isFound = false;
  const ask = vi.fn(async () => isFound);
  const pincode = new FieldLookUp('', ask, { isMissing: () => !isFound });
  expect(await pincode.complete('400002')).toBe(false);
  // Nobody is kept from typing the place in.
  expect(await pincode.complete('400002')).toBe(true);
  isFound = true;
  await pincode.complete('400002');
  expect(ask).toHaveBeenCalledTimes(2);
});

test('whoever stops waiting for a code has it asked for anew', async () => {
  const ask = vi.fn(async () => true).mockReturnValueOnce(new Promise(() => {}));
  const pincode = new FieldLookUp('', ask);
  pincode.leave('400002');
  const answer = pincode.complete('400002');
  const wait = beginWaiting();
  await Promise.resolve();
  wait.stop();
  expect(await answer).toBe(false);
  wait.end();
  expect(await pincode.complete('400002')).toBe(true);
  expect(ask).toHaveBeenCalledTimes(2);
});
