/**
 * Parameters of the screens that add or edit an entry of a list in a party's profile, such as an address or a discount.
 * `index` is the position of the edited entry in its list.
 */
export interface EntryParams {
  action: 'new' | 'update';
  index?: number;
}
