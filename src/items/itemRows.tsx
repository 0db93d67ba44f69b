/** How items are listed and selected, for the screens of other domains too. */
export { ItemListRow } from './components/ItemListRow';
export { ItemSearchResultRow } from './components/ItemSearchResultRow';
export { ItemSelectionSheet } from './components/ItemSelectionSheet';
