/** Opens the editor of a list in a party's profile, for a new entry or for the one at `index`. */
export interface EntryParams {
  action: 'new' | 'update';
  index?: number;
}
