/**
 * Whether a text, list or record holds anything. False for every number, 0 and 42 alike: never ask it about an
 * amount.
 */
export const isValueExist = (value: unknown): boolean => {
  if (typeof value === 'string' || Array.isArray(value)) return value.length > 0;
  return typeof value === 'object' && value !== null && Object.keys(value).length > 0;
};
