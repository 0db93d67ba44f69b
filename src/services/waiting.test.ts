import { expect, test } from 'vitest';
import { beginWaiting, waitingSignal } from './waiting';

test('whoever stops waiting ends what has been asked for since they began, and nothing else', () => {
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
