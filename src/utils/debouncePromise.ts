import { debounce } from 'es-toolkit';

/**
 * After a burst of calls, runs the operation once, with the arguments of the last call and `wait` milliseconds after
 * it. Anything but a function is returned as it is.
 */
export const debouncePromise = <Args extends unknown[]>(
  operation: (...args: Args) => unknown,
  wait = 500,
  options?: Parameters<typeof debounce>[2],
) => (typeof operation === 'function' ? debounce(operation, wait, options) : operation);
