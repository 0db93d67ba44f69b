import { HeaderMenu } from './HeaderMenu';

/** An entry of the menu; its text stands in the field that `keyOfData` names. */
export interface MoreMenuEntry {
  title?: string;
  action?: () => void;
}

interface MoreMenu<Entry extends MoreMenuEntry> {
  dropDownData?: readonly Entry[];
  keyOfData?: keyof Entry;
}

/** Gives the menu for the right end of a header; a choice runs the `action` of its entry. */
export const IMoreMenuDropDown = <Entry extends MoreMenuEntry>({ dropDownData = [], keyOfData }: MoreMenu<Entry>) => (
  <HeaderMenu
    data={dropDownData.map((entry) => ({ ...entry, value: String((keyOfData && entry[keyOfData]) ?? '') }))}
    onChangeText={(_value, position, entries) => entries[position]?.action?.()}
  />
);
