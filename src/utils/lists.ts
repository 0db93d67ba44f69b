/** A row of a list from which the user picks. */
interface Selectable {
  id?: unknown;
  isSelected?: boolean;
}

/** What stands in place of a list that has not been loaded. It comes back as it is. */
type Nothing = null | undefined;

/** The rows whose field is exactly the value; every row while no field or no value is given. */
export const filterArray = <Row extends object, None extends Nothing = never>(
  list: Row[] | None,
  field?: keyof Row | null,
  value?: unknown,
): Row[] | None => (list && field && value ? list.filter((row) => row[field] === value) : list);

/** A row that needs no change stays the same record, so that a long list draws only what was tapped. */
const withSelected = <Row extends Selectable>(row: Row, isSelected: boolean): Row =>
  row.isSelected === isSelected ? row : { ...row, isSelected };

export const applyIsSelectedToArray = <Row extends Selectable, None extends Nothing = never>(
  list: Row[] | None,
): Row[] | None => (list?.length ? list.map((row) => withSelected(row, false)) : list);

/** Picks a row, or lets go of it when it was picked. Without `multiple` every other row is let go of. */
export const updateIsSelectedOfArray = <Row extends Selectable, None extends Nothing = never>(
  list: Row[] | None,
  picked: Selectable | Nothing,
  multiple = true,
): Row[] | None => {
  if (!list?.length || !picked) return list;
  return list.map((row) => {
    if (row.id === picked.id) return withSelected(row, !row.isSelected);
    return multiple ? row : withSelected(row, false);
  });
};

export const getSelectedValuesFromArray = <Row extends Selectable, None extends Nothing = never>(
  list: Row[] | None,
): Row[] | None => (list?.length ? list.filter(({ isSelected }) => isSelected) : list);

/** Where the drop-down of a field opens its list, by the number of choices in it. */
export const getDropDownPosition = (choices: readonly unknown[] | Nothing): number =>
  -1.2 - Math.min(Math.max(choices?.length ?? 0, 1), 4);
