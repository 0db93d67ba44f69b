import { delay } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import { beginWaiting, SLOW_RESPONSE_MS } from '@/services/waiting';
import { pincodeLookUp } from './pincodeLookUp';

vi.mock('@/resources/environment', async (original) => ({
  ...(await original<typeof import('@/resources/environment')>()),
  GEOCODER_URL: 'https://maps',
}));
vi.mock('./FieldScreen', () => ({ lookedUpField: (value: string) => ({ value }) }));

const state = { pincode: { value: '400002' }, city: { value: 'Mumbai' }, state: { value: 'Maharashtra' } };
const parts = [{ types: ['administrative_area_level_1'], long_name: 'Karnataka' }];
const inKarnataka = () => Response.json({ status: 'OK', results: [{ address_components: parts }] });

test('an address does not wait for the look-up of the one that it has replaced, and ignores its result', async () => {
  let answer = (_reply: Response) => {};
  vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const form = { state, validation: vi.fn(), fillIn: vi.fn() };
  const place = pincodeLookUp(form);
  form.state = { ...state, pincode: { value: '560001' } };
  place.onTextChange('560001');
  form.state = state;
  place.lookedUpCode = '400002';
  expect(await place.ensureLookedUp('400002')).toBe(true);
  answer(inKarnataka());
  await delay(0);
  expect(form.fillIn).not.toHaveBeenCalled();
});

test.each([
  ['the next time, once they have typed the state in', 'Karnataka', [false, true]],
  ['after they have stopped waiting once more', 'Maharashtra', [false, false, true]],
])('a user who stops waiting for a silent service can save the address %s', async (_, typed, saved) => {
  vi.useFakeTimers();
  const service = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(
      (_url, request) => new Promise((_resolve, reject) => request?.signal?.addEventListener('abort', reject)),
    );
  const form = { state, validation: vi.fn(), fillIn: vi.fn() };
  const place = pincodeLookUp(form);
  form.state = { ...state, pincode: { value: '560001' } };
  place.onTextChange('560001');
  await vi.advanceTimersByTimeAsync(0);
  form.state = { ...form.state, state: { value: typed } };

  const save = async () => {
    const isReady = place.ensureLookedUp('560001').then(() => !stopped);
    const { stop, end } = beginWaiting();
    let stopped = false;
    setTimeout(() => {
      stopped = true;
      stop();
    }, SLOW_RESPONSE_MS);
    await vi.advanceTimersByTimeAsync(SLOW_RESPONSE_MS);
    return isReady.finally(end);
  };
  const saves: boolean[] = [];
  while (saves.length < saved.length) saves.push(await save());
  expect(saves).toEqual(saved);

  // Once the service responds again, its result is used.
  service.mockResolvedValue(inKarnataka());
  await place.ensureLookedUp('560001');
  const found = expect.objectContaining({ state: { value: 'Karnataka' } });
  expect(form.fillIn).toHaveBeenLastCalledWith(found, expect.anything());
});
