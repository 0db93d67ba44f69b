import type { AccountGroup } from './types';

/** Account groups as the options of a drop-down. */
export const genrateUnderGroupDataFromAccountGroups = (groups?: readonly AccountGroup[] | null): { value: string }[] =>
  (groups ?? []).map(({ name }) => ({ value: name }));
