import { itemAttributeActions } from './itemAttributeActions';
import { itemGroupActions } from './itemGroupActions';
import { itemListActions } from './itemListActions';
import { itemPictureActions } from './itemPictureActions';
import { itemRecordActions } from './itemRecordActions';
import { itemSearchActions } from './itemSearchActions';
import { itemStatementActions } from './itemStatementActions';
import { skuLabelActions } from './skuLabelActions';

export { getItemAttributeValues } from './itemAttributeActions';
export { getHsnCodeListBySearch, getItemGrpDetail, itemsCreationActions } from './itemGroupActions';
/** Everything that is done with the items of the catalogue and what they are sorted by. */
export const itemsActions = {
  ...itemListActions,
  ...itemSearchActions,
  ...itemRecordActions,
  ...itemGroupActions,
  ...itemAttributeActions,
  ...itemPictureActions,
  ...itemStatementActions,
  ...skuLabelActions,
};
