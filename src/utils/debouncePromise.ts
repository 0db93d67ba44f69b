import { debounce } from 'es-toolkit';

/**
 * A burst of calls runs the operation once, with the last call's arguments, one wait after that call. What is not a
 * function comes back as it is.
 */
export const debouncePromise = <Args extends unknown[]>(
  operation: (...args: Args) => unknown,
  wait = 500,
  options?: Parameters<typeof debounce>[2],
) => (typeof operation === 'function' ? debounce(operation, wait, options) : operation);
