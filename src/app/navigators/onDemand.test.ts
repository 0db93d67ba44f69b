import { expect, test, vi } from 'vitest';
import { reloadIfOutdated } from '@/platform/reloadIfOutdated';
import { onDemand } from './onDemand';

vi.mock('@/platform/reloadIfOutdated', () => ({ reloadIfOutdated: vi.fn() }));

test('a part that failed to preload is loaded again when it is shown, and again on request', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = vi.fn<() => Promise<string[]>>().mockRejectedValue(new Error('No network'));
  const { now, watch, fetch } = onDemand(load);
  expect([now(), now()]).toEqual(['loading', 'loading']);
  await vi.waitFor(() => expect(console.error).toHaveBeenCalledTimes(1));

  const seen: unknown[] = [];
  expect(now()).toBe('loading');
  watch(() => seen.push(now()));
  await vi.waitFor(() => expect(now()).toBe('failed'));
  expect(load).toHaveBeenCalledTimes(2);
  // The first failure did not matter, because nobody needed the part yet.
  expect(reloadIfOutdated).toHaveBeenCalledTimes(1);

  load.mockResolvedValue(['a screen']);
  void fetch();
  await vi.waitFor(() => expect(now()).toEqual(['a screen']));
  expect(seen).toEqual(['failed', 'loading', ['a screen']]);
});
