import type { AccountGroup } from './types';

/** The account groups as a drop-down lists them. */
export const genrateUnderGroupDataFromAccountGroups = (groups?: readonly AccountGroup[] | null): { value: string }[] =>
  (groups ?? []).map(({ name }) => ({ value: name }));
