// A list in the state is missing if a reply of the backend did not contain it. These functions return a missing list as
// it is.

/** A row of a list from which the user picks. */
interface Selectable {
  id?: unknown;
  isSelected?: boolean;
}

/** The rows whose field equals the value. Without a field or a value, all rows. */
export const filterArray = <Row extends object>(list: Row[], field?: keyof Row | null, value?: unknown): Row[] =>
  list && field && value ? list.filter((row) => row[field] === value) : list;

/** A row that does not change stays the same object, so that a long list renders only the row that was tapped. */
const withSelected = <Row extends Selectable>(row: Row, isSelected: boolean): Row =>
  row.isSelected === isSelected ? row : { ...row, isSelected };

export const applyIsSelectedToArray = <Row extends Selectable>(list: Row[]): Row[] =>
  list?.length ? list.map((row) => withSelected(row, false)) : list;

/** Selects a row, or deselects it if it was selected. Without `multiple`, all other rows are deselected. */
export const updateIsSelectedOfArray = <Row extends Selectable>(
  list: Row[],
  picked: Selectable | null | undefined,
  multiple = true,
): Row[] => {
  if (!list?.length || !picked) return list;
  return list.map((row) => {
    if (row.id === picked.id) return withSelected(row, !row.isSelected);
    return multiple ? row : withSelected(row, false);
  });
};

export const getSelectedValuesFromArray = <Row extends Selectable>(list: Row[]): Row[] =>
  list?.length ? list.filter(({ isSelected }) => isSelected) : list;

type Entry = string | { id?: unknown };

const keyOf = (entry: Entry) => String(typeof entry === 'string' ? entry : entry.id);

/** Compares ids as texts, because some come as numbers. */
export const isSame = (one: Entry) => (other: Entry) => keyOf(other) === keyOf(one);

/** Takes the chosen entries from a newer list, as they may have been changed since they were chosen. */
export const refreshEntries = <Chosen extends { id: unknown }>(
  entries: readonly Chosen[],
  latest: readonly Chosen[],
) => {
  const known = new Map(latest.map((entry) => [keyOf(entry), entry]));
  return entries.map((entry) => known.get(keyOf(entry)) ?? entry);
};

/** Adds the entry to the chosen ones, or removes it if it is one of them. */
export const toggled = <Chosen extends Entry>(chosen: readonly Chosen[], entry: Chosen): Chosen[] =>
  chosen.some(isSame(entry)) ? chosen.filter((other) => !isSame(entry)(other)) : [...chosen, entry];

/** The `dropdownPosition` of a field with these choices. Negative, so that the list opens upwards. */
export const getDropDownPosition = (choices: readonly unknown[] | null | undefined): number =>
  -1.2 - Math.min(Math.max(choices?.length ?? 0, 1), 4);
