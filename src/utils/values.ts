/** Whether a text, list or record contains anything. False for every number, even 42, so never use it for amounts. */
export const isValueExist = (value: unknown): boolean => {
  if (typeof value === 'string' || Array.isArray(value)) return value.length > 0;
  return typeof value === 'object' && value !== null && Object.keys(value).length > 0;
};
