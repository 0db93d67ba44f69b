import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { requireValue } from '@/services/refusal';
import { type Callbacks, companyTask, type FormCallbacks, selectedCompanyId, type Task } from '@/services/task';
import { itemsApi } from './itemsApi';
import { listLoader } from './listLoader';
import type { CatalogueLabel, ItemAttribute, ItemAttributeValue } from './types';

interface OfAttribute {
  itemAttrId: string;
}

interface ValueChange extends OfAttribute {
  data: Partial<Omit<ItemAttributeValue, 'id' | 'itemAttributeId'>>;
}

const { items } = ActionTypes;

const getAttributes = listLoader<ItemAttribute>({
  ask: itemsApi.getItemsAttributes,
  success: items.GET_ITEMS_ATTRIBUTE_LIST_SUCCESS,
  failure: items.GET_ITEMS_ATTRIBUTE_LIST_FAILURE,
});

const getValues = listLoader<ItemAttributeValue, OfAttribute>({
  ask: itemsApi.getItemsAttributeValues,
  success: items.GET_ITEMS_ATTRIBUTE_VALUE_LIST_SUCCESS,
  failure: items.GET_ITEMS_ATTRIBUTE_VALUE_LIST_FAILURE,
});

const getLabels = listLoader<CatalogueLabel>({
  ask: itemsApi.getItemsTagsList,
  success: items.GET_ITEMS_TAGS_LIST_SUCCESS,
  failure: items.GET_ITEMS_TAGS_LIST_FAILURE,
});

const addAttribute = createOnce({
  create: itemsApi.addItemsAttributes,
  correct: ({ id }, { companyId, data }) =>
    itemsApi.updateItemsAttributes({ companyId, itemAttrId: id, data: { ...data, id } }),
});

const addValue = createOnce({
  create: itemsApi.addItemsAttributeValues,
  correct: ({ id }, { companyId, itemAttrId, data }) =>
    itemsApi.updateItemsAttributeValues({
      companyId,
      itemAttributeId: itemAttrId,
      itemAttributevalueId: id,
      data,
    }),
});

const addLabel = createOnce({
  create: itemsApi.addItemLabelTag,
  correct: async ({ id }, { companyId, data }) => {
    const label = { ...data, id };
    await itemsApi.updateItemLabelTag({ companyId, itemTagId: id, data: label });
    return label;
  },
});

/**
 * Callbacks for loading a list again after a change. The change is stored, so it counts as a success even if the list
 * cannot be loaded.
 */
const afterStoring = (onSuccess?: () => void): Callbacks => ({ onSuccess, onFailure: () => onSuccess?.() });

/** Actions for attributes, their values, and catalogue labels. */
export const itemAttributeActions = {
  getItemAttributes: getAttributes,

  addItemAttributes:
    ({ data, form, onSuccess, onFailure }: { data: { name: string } } & FormCallbacks<ItemAttribute>): Task =>
    () =>
      companyTask({
        ask: async (companyId) => requireValue(await addAttribute({ companyId, data: { ...data, companyId } }, form)),
        done: (attribute) => onSuccess?.(attribute),
        failed: onFailure,
      }),

  updateItemAttributes:
    ({
      itemAttrId,
      data,
      onSuccess,
      onFailure,
    }: OfAttribute & { data: ItemAttribute } & Callbacks<ItemAttribute>): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => requireValue(await itemsApi.updateItemsAttributes({ companyId, itemAttrId, data })),
        done: (attribute) => {
          onSuccess?.(attribute);
          dispatch(getAttributes({}));
        },
        failed: onFailure,
      }),

  getItemAttributeValues: getValues,

  addItemAttributeValues:
    ({ itemAttrId, data, form, onSuccess, onFailure }: ValueChange & FormCallbacks<ItemAttributeValue>): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => requireValue(await addValue({ companyId, itemAttrId, data }, form)),
        done: (value) => {
          onSuccess?.(value);
          dispatch(getValues({ itemAttrId }));
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: items.ADD_ITEMS_ATTRIBUTE_VALUE_LIST_FAILURE });
        },
      }),

  updateItemAttributeValues:
    ({
      itemAttrId,
      itemAttrValId,
      data,
      onSuccess,
      onFailure,
    }: ValueChange & { itemAttrValId: string } & Callbacks): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) =>
          itemsApi.updateItemsAttributeValues({
            companyId,
            itemAttributeId: itemAttrId,
            itemAttributevalueId: itemAttrValId,
            data,
          }),
        done: () => dispatch(getValues({ itemAttrId, ...afterStoring(onSuccess) })),
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: items.ADD_ITEMS_ATTRIBUTE_VALUE_LIST_FAILURE });
        },
      }),

  resetAttrList: () => ({ type: items.RESET_ITEMS_ATTRIBUTE_LIST }),
  resetAttrValueList: () => ({ type: items.RESET_ITEMS_ATTRIBUTE_VALUE_LIST }),

  getItemTagsList: getLabels,

  addItemLabelTag:
    ({ data, form, onSuccess, onFailure }: { data: Omit<CatalogueLabel, 'id'> } & FormCallbacks): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => requireValue(await addLabel({ companyId, data }, form)),
        done: (label) => {
          dispatch({ type: items.ADD_ITEM_TAG_LIST_SUCCESS, payload: label });
          onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: items.ADD_ITEM_TAG_LIST_FAILURE });
        },
      }),

  updateItemLabelTag:
    ({ itemTagId, data, onSuccess, onFailure }: { itemTagId: string; data: CatalogueLabel } & Callbacks): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => itemsApi.updateItemLabelTag({ companyId, itemTagId, data }),
        done: () => dispatch(getLabels(afterStoring(onSuccess))),
        failed: onFailure,
      }),
};

/** Returns the values of one attribute without storing them in the state, unlike the action of the same name. */
export const getItemAttributeValues = async ({
  itemAttrId,
}: OfAttribute): Promise<{ id: string; values: ItemAttributeValue[] }> => ({
  id: itemAttrId,
  values: await itemsApi.getItemsAttributeValues({ companyId: await selectedCompanyId(), itemAttrId }),
});
