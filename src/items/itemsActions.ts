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
/** All actions for items, their groups, attributes and labels. */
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
