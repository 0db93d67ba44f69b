import { HeaderMenu } from './HeaderMenu';

/** An entry of the menu. The menu's `keyOfData` says which field of the entry contains its text. */
export interface MoreMenuEntry {
  title?: string;
  action?: () => void;
}

interface MoreMenu<Entry extends MoreMenuEntry> {
  dropDownData?: readonly Entry[];
  keyOfData?: keyof Entry;
}

/** The menu at the right end of a header. Choosing an entry runs its `action`. */
export const IMoreMenuDropDown = <Entry extends MoreMenuEntry>({ dropDownData = [], keyOfData }: MoreMenu<Entry>) => (
  <HeaderMenu
    data={dropDownData.map((entry) => ({ ...entry, value: String((keyOfData && entry[keyOfData]) ?? '') }))}
    onChangeText={(_value, position, entries) => entries[position]?.action?.()}
  />
);
