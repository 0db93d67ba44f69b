/** Calls that wait for the end of the current task, oldest first. React's rendering is one of them. */
const waiting = new Set<() => void>();

const { queueMicrotask } = globalThis;

globalThis.queueMicrotask = (callback) => {
  const run = () => {
    if (waiting.delete(run)) callback();
  };
  waiting.add(run);
  queueMicrotask(run);
};

/**
 * Renders what the user has typed and pressed so far, like `flushSync` in browsers, which React Native lacks.
 *
 * While JavaScript is busy, React Native collects the user's input. It then delivers all of it in one task, and React
 * renders only at the end of the task. Without this call, a button would miss the last digit or the previous tick.
 * Usually each input has a task of its own. Then nothing is waiting, and this call does nothing.
 */
export const renderNow = (): void => waiting.forEach((run) => run());
