import { isEqual, pick, sortBy } from 'es-toolkit';
import { z } from 'zod';

import { ApiError, invalid } from './errors';
import { list, parse } from './validation';

const change = z.object({ replaces: list(z.looseObject({}), 'former states').default([]) });

/** Returns the values that a field had in `replaces`. Empty if the app has not sent any. */
type Replaced<Fields> = <Name extends keyof Fields>(name: Name) => Fields[Name][];

/**
 * Reads `replaces` from the body. In it, a form sends the values that it was filled with, and those of its earlier
 * requests that got no reply. `read` parses them like the change itself.
 */
export const readReplaced = <Fields extends object>(
  body: unknown,
  read: (fields: object) => Fields,
): Replaced<Fields> => {
  const states = parse(change, body).replaces.flatMap((state) => {
    try {
      return [{ state, fields: read(state) }];
    } catch (failure) {
      // The backend refused these values, for example because they were too long, so they were never stored.
      if (failure instanceof ApiError) return [];
      throw failure;
    }
  });
  return (name) => states.filter(({ state }) => name in state).map(({ fields }) => fields[name]);
};

/**
 * Refuses to overwrite a value that another phone has stored and this user has not seen. Checks the fields in `labels`.
 * The refusal contains the stored values. When the app then sends them in `replaces`, the change is accepted.
 *
 * Lists are checked by the caller. `entries` describes the entries that this user has not seen: `told` has the label and
 * the stored value of each, `stored` the lists that the app then has to send in `replaces`.
 */
export const requireSeen = <Fields extends object>(
  replaced: Replaced<Fields>,
  stored: Fields,
  changed: Fields,
  labels: { [Name in keyof Fields]?: string },
  entries: { told: string[][]; stored: Partial<Fields> } = { told: [], stored: {} },
): void => {
  const unseen = (Object.keys(labels) as (keyof Fields)[]).filter((name) => {
    const seen = replaced(name);
    return seen.length > 0 && ![changed[name], ...seen].some((value) => isEqual(value, stored[name]));
  });
  const told = [...unseen.map((name) => [labels[name], String(stored[name]).slice(0, 200)]), ...entries.told].map(
    // Does not say who made the change. It may come from an earlier request of this user that arrived late.
    ([label, now]) => `${label} has been changed meanwhile: ${now}`,
  );
  if (told.length === 0) return;
  throw invalid([...told, 'Press UPDATE again to put yours in its place'].join('\n'), {
    stored: { ...pick(stored, unseen), ...entries.stored },
  });
};

/**
 * Merges a list that the app always sends as a whole. Saves only the entries that this user has changed, because
 * another phone may have changed or removed the others. Keeps the order. `contentOf` returns an entry's id, followed by
 * the values that can change.
 */
export const mergeEntries = <Entry extends object>(
  replaced: Entry[][],
  stored: Entry[],
  changed: Entry[],
  contentOf: (entry: Entry) => [id: string, ...unknown[]],
): Entry[] => {
  if (replaced.length === 0) return changed;
  const contents = (entries: Entry[]) => new Map(entries.map((entry) => [contentOf(entry)[0], contentOf(entry)]));
  const [own, ...before] = [changed, ...replaced].map(contents);
  const idOf = (entry: Entry) => contentOf(entry)[0];
  const isOwn = (entry: Entry) => before.some((seen) => !isEqual(seen.get(idOf(entry)), own.get(idOf(entry))));
  const places = [...stored, ...changed].map(idOf);
  const merged = [...stored.filter((entry) => !isOwn(entry)), ...changed.filter(isOwn)];
  return sortBy(merged, [(entry) => places.indexOf(idOf(entry))]);
};
