/** Keyboards add a blank after a suggested word and capitals as they please: "Red " is no other colour than "red". */
const keyOf = (name: string) => name.trim().replace(/\s+/g, ' ').toLowerCase();

/** Whether two names mean the same to whoever reads them. Two empty ones do not: nothing has been named. */
export const isSameName = (one: string | null | undefined, other: string | null | undefined): boolean =>
  keyOf(one ?? '') !== '' && keyOf(one ?? '') === keyOf(other ?? '');

/** Whether a name contains what somebody has typed to find it. */
export const nameIncludes = (name: string | null | undefined, searchText: string): boolean =>
  keyOf(name ?? '').includes(keyOf(searchText));
