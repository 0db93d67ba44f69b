/**
 * Whether a text, list or record holds anything. False for every number, 0 and 42 alike: never ask it about an
 * amount.
 */
export const isValueExist = (value: unknown): boolean => {
  if (typeof value === 'string' || Array.isArray(value)) return value.length > 0;
  return typeof value === 'object' && value !== null && Object.keys(value).length > 0;
};

export const isEmpty = (value: unknown): boolean =>
  (typeof value === 'string' || Array.isArray(value)) && value.length === 0;

export const isString = (value: unknown): value is string => typeof value === 'string';

export const isArray = (value: unknown): value is unknown[] => Array.isArray(value);

export const isFunction = (value: unknown): value is (...args: never[]) => unknown => typeof value === 'function';

export const containsValue = (value: unknown): value is [unknown, ...unknown[]] =>
  Array.isArray(value) && value.length > 0;

export const getFirstValue = <Element>(list: readonly Element[] | null | undefined): Element | undefined =>
  Array.isArray(list) ? list[0] : undefined;
