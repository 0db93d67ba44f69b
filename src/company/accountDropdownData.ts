import type { AccountGroup } from './types';

/** Converts account groups to the options of a drop-down. */
export const genrateUnderGroupDataFromAccountGroups = (groups?: readonly AccountGroup[] | null): { value: string }[] =>
  (groups ?? []).map(({ name }) => ({ value: name }));
