import { expect, test } from 'vitest';
import { beginWaiting, waitingSignal } from './waiting';

test('stopping a wait ends the requests that were sent since it began, and no others', () => {
  const before = waitingSignal();
  const other = beginWaiting();
  const ofOther = waitingSignal();
  const loader = beginWaiting();
  const form = beginWaiting();
  const ofForm = waitingSignal();
  loader.stop();
  expect([before, ofOther, ofForm].map(({ aborted }) => aborted)).toEqual([false, false, true]);

  [form, loader].forEach(({ end }) => end());
  other.stop();
  expect(ofOther.aborted).toBe(true);
  other.end();
  expect(waitingSignal().aborted).toBe(false);
});
