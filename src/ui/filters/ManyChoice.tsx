import { FilterCheck } from './FilterCheck';

export interface FilterEntry {
  id: string;
  value: string;
}

interface ManyChoiceProps {
  /** The text of the first check box, such as "All Branches". */
  allTitle: string;
  entries: readonly FilterEntry[];
  /** The ticked entries; undefined means all. */
  chosen?: readonly FilterEntry[];
  onChange: (chosen: FilterEntry[] | undefined) => void;
}

/** One check box for "all", and one for each entry. */
export const ManyChoice = ({ allTitle, entries, chosen, onChange }: ManyChoiceProps) => {
  const isChosen = (entry: FilterEntry) => chosen?.some(({ id }) => id === entry.id) ?? false;
  const toggle = (pressed: FilterEntry) =>
    onChange(entries.filter((entry) => (entry.id === pressed.id ? !isChosen(entry) : isChosen(entry))));
  return (
    <>
      <FilterCheck isChecked={chosen === undefined} onPress={() => onChange(undefined)} title={allTitle} />
      {entries.map((entry) => (
        <FilterCheck isChecked={isChosen(entry)} key={entry.id} onPress={() => toggle(entry)} title={entry.value} />
      ))}
    </>
  );
};
