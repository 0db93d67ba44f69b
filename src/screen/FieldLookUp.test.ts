import { expect, test, vi } from 'vitest';
import { beginWaiting } from '@/services/waiting';
import { FieldLookUp } from './FieldLookUp';

test('a code whose look-up failed because of the network is looked up again when the form is sent again', async () => {
  let isFound = false;
  const ask = vi.fn(async () => isFound);
  const pincode = new FieldLookUp('', ask, { isMissing: () => !isFound });
  expect(await pincode.ensureLookedUp('400002')).toBe(false);
  // A failed look-up does not block the form, as the user can type the place themselves.
  expect(await pincode.ensureLookedUp('400002')).toBe(true);
  isFound = true;
  await pincode.ensureLookedUp('400002');
  expect(ask).toHaveBeenCalledTimes(2);
});

test('a code is looked up again after the user has stopped waiting for it', async () => {
  const ask = vi.fn(async () => true).mockReturnValueOnce(new Promise(() => {}));
  const pincode = new FieldLookUp('', ask);
  pincode.onEndEditing('400002');
  const answer = pincode.ensureLookedUp('400002');
  const wait = beginWaiting();
  await Promise.resolve();
  wait.stop();
  expect(await answer).toBe(false);
  wait.end();
  expect(await pincode.ensureLookedUp('400002')).toBe(true);
  expect(ask).toHaveBeenCalledTimes(2);
});
