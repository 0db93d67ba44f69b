import { expect, test, vi } from 'vitest';
import { countReset } from './resets';
import { type Outcome, together, userTask } from './task';

const end = { reply: () => 'saved', failure: () => Promise.reject(new Error('No network')) };

test.each<[name: keyof typeof end, Outcome]>([
  ['reply', { reply: 'saved' }],
  ['failure', { failure: 'No network' }],
])('a %s reaches the callback and the awaiting caller, unless the user has signed out', async (name, outcome) => {
  const done = vi.fn();
  const failed = vi.fn();
  const explain = (failure: unknown) => (failure as Error).message;
  const ask = async () => end[name]();
  expect(await userTask({ ask, done, failed, explain })).toEqual(outcome);
  expect([done.mock.calls, failed.mock.calls]).toEqual(name === 'reply' ? [[['saved']], []] : [[], [['No network']]]);

  const late = userTask({ ask, done, failed, explain });
  countReset('user');
  expect(await late).toEqual({ failure: '' });
  expect(done.mock.calls.length + failed.mock.calls.length).toBe(1);
});

test('several tasks together fail with the first failure in the list', async () => {
  const good = Promise.resolve({ reply: 1 });
  const bad = Promise.resolve({ failure: 'No accounts' });
  expect(await together([good, bad, Promise.resolve({ failure: 'No branches' })])).toEqual({ failure: 'No accounts' });
  expect((await together([good, good])).failure).toBeUndefined();
});
