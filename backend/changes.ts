import { isEqual, pick, sortBy } from 'es-toolkit';
import { z } from 'zod';

import { ApiError, invalid } from './errors';
import { list, parse } from './validation';

const change = z.object({ replaces: list(z.looseObject({}), 'former states').default([]) });

/** The values of a field that a change replaces; none where the app has not said. */
type Replaced<Fields> = <Name extends keyof Fields>(name: Name) => Fields[Name][];

/**
 * A form says what it replaces: the fields that it changes, as it was filled with them and as it has sent them since without
 * an answer. `read` reads them like the change itself.
 */
export const readReplaced = <Fields extends object>(
  body: unknown,
  read: (fields: object) => Fields,
): Replaced<Fields> => {
  const states = parse(change, body).replaces.flatMap((state) => {
    try {
      return [{ state, fields: read(state) }];
    } catch (failure) {
      // It was too long, say, and has never been stored.
      if (failure instanceof ApiError) return [];
      throw failure;
    }
  });
  return (name) => states.filter(({ state }) => name in state).map(({ fields }) => fields[name]);
};

/**
 * Refuses to put a value in the place of one from another phone that whoever sends it has not seen. `labels` names the fields
 * that this is asked for. The refusal tells what is stored: with that among what it replaces, the change goes through.
 */
export const requireSeen = <Fields extends object>(
  replaced: Replaced<Fields>,
  stored: Fields,
  changed: Fields,
  labels: { [Name in keyof Fields]?: string },
): void => {
  const unseen = (Object.keys(labels) as (keyof Fields)[]).filter((name) => {
    const seen = replaced(name);
    return seen.length > 0 && ![changed[name], ...seen].some((value) => isEqual(value, stored[name]));
  });
  if (unseen.length === 0) return;
  const told = unseen.map((name) => {
    const now = String(stored[name]).slice(0, 200);
    return `${labels[name]} has been changed on another phone meanwhile: ${now}`;
  });
  throw invalid([...told, 'Press UPDATE again to put yours in its place'].join('\n'), { stored: pick(stored, unseen) });
};

/**
 * A list is sent as a whole, but only those of its entries count that the form has changed. The others are as another phone has
 * left them, or taken away. Each keeps its place. `contentOf` tells what makes an entry: its id, and then what can be changed.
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
