/** Item rows and the bar of selected items, for the screens of other domains. */
export { ItemListRow } from './components/ItemListRow';
export { ItemSearchResultRow } from './components/ItemSearchResultRow';
export { ItemSelectionSheet } from './components/ItemSelectionSheet';
