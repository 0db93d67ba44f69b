// An untyped reply may have left a slice without its list: such a value comes back as it is.

/** A row of a list from which the user picks. */
interface Selectable {
  id?: unknown;
  isSelected?: boolean;
}

/** The rows whose field is exactly the value; every row while no field or no value is given. */
export const filterArray = <Row extends object>(list: Row[], field?: keyof Row | null, value?: unknown): Row[] =>
  list && field && value ? list.filter((row) => row[field] === value) : list;

/** A row that needs no change stays the same record, so that a long list draws only what was tapped. */
const withSelected = <Row extends Selectable>(row: Row, isSelected: boolean): Row =>
  row.isSelected === isSelected ? row : { ...row, isSelected };

export const applyIsSelectedToArray = <Row extends Selectable>(list: Row[]): Row[] =>
  list?.length ? list.map((row) => withSelected(row, false)) : list;

/** Picks a row, or lets go of it when it was picked. Without `multiple` every other row is let go of. */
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

/** Ids come as numbers or as texts. */
export const isSame = (one: Entry) => (other: Entry) => keyOf(other) === keyOf(one);

/** The entries as a newer list has them: they may have been changed since they were chosen. */
export const renewed = <Chosen extends { id: unknown }>(entries: readonly Chosen[], latest: readonly Chosen[]) => {
  const known = new Map(latest.map((entry) => [keyOf(entry), entry]));
  return entries.map((entry) => known.get(keyOf(entry)) ?? entry);
};

/** Takes the entry into the list of the chosen ones, or out of it when it is there. */
export const toggled = <Chosen extends Entry>(chosen: readonly Chosen[], entry: Chosen): Chosen[] =>
  chosen.some(isSame(entry)) ? chosen.filter((other) => !isSame(entry)(other)) : [...chosen, entry];

/** Where the drop-down of a field opens its list, by the number of choices in it. */
export const getDropDownPosition = (choices: readonly unknown[] | null | undefined): number =>
  -1.2 - Math.min(Math.max(choices?.length ?? 0, 1), 4);
