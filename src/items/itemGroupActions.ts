import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { requireValue } from '@/services/refusal';
import { newKey } from '@/services/requestKeys';
import { type FilledForm, sendChanges } from '@/services/sendChanges';
import {
  type Callbacks,
  companyTask,
  type FormCallbacks,
  type Outcome,
  selectedCompanyId,
  type Task,
} from '@/services/task';
import { itemsApi } from './itemsApi';
import { listLoader } from './listLoader';
import type { HsnEntry, ItemCollection, ItemGroup } from './types';

interface GroupChange extends FormCallbacks<ItemGroup> {
  data: Partial<ItemGroup>;
}

type StoredGroup = FilledForm<Partial<ItemGroup>> & Callbacks<ItemGroup>;

const { items } = ActionTypes;

const getItemGroupListing = listLoader<ItemGroup>({
  ask: itemsApi.getItemGroupListing,
  success: items.GET_ITEMS_GROUP_LIST_SUCCESS,
  failure: items.GET_ITEMS_GROUP_LIST_FAILURE,
  callsBackFirst: true,
});

const addGroup = createOnce({
  create: itemsApi.addItemGroup,
  // Sends what the user has changed since the first request. For a basic group, that request may have found an existing
  // one: if it has items, its tax must not change, so a new group is created. Otherwise name and code are generated
  // again, as they contain the first tax.
  correct: ({ id, itemCount }, { companyId, data }) =>
    itemCount
      ? itemsApi.addItemGroup({ companyId, data }, newKey())
      : itemsApi.updateItemGroup({ companyId, itemGroupId: id, data: { name: '', code: '', ...data, id } }),
});

const save =
  (ask: (companyId: string) => Promise<ItemGroup>, { onSuccess, onFailure }: Callbacks<ItemGroup>): Task =>
  (dispatch) =>
    companyTask({
      ask: async (companyId) => requireValue(await ask(companyId)),
      done: (group) => {
        onSuccess?.(group);
        // The group has been saved, so the caller succeeds even if the list cannot be loaded again.
        dispatch(getItemGroupListing({}));
      },
      failed: onFailure,
    });

export const itemGroupActions = {
  getItemGroupListing,

  getItemCollections: listLoader<ItemCollection>({
    ask: itemsApi.getItemCollections,
    success: items.GET_ITEMS_COLLECTIONS_LIST_SUCCESS,
    failure: items.GET_ITEMS_COLLECTIONS_LIST_FAILURE,
    callsBackFirst: true,
  }),

  addNewItemGroup: ({ data, form, ...callbacks }: GroupChange): Task =>
    save((companyId) => addGroup({ companyId, data }, form), callbacks),

  /** While the backend is still updating the group's items, the saved group has a `progressTracker`. */
  updateItemGroup: ({ itemGroupId, ...form }: StoredGroup & { itemGroupId: string }): Task =>
    save((companyId) => sendChanges(form, (data) => itemsApi.updateItemGroup({ companyId, itemGroupId, data })), form),

  deleteItemGroup:
    ({ itemGroupId, onSuccess, onFailure }: { itemGroupId: string } & Callbacks): Task =>
    () =>
      companyTask({
        ask: (companyId) => itemsApi.deleteItemGroup({ companyId, itemGroupId }),
        done: () => onSuccess?.(),
        failed: onFailure,
      }),

  /** Sets the group whose items the lists show. */
  setItemGroup: ({ itemGrp }: { itemGrp?: ItemGroup }) => ({
    type: items.SET_ITEMS_LIST_ITEM_GROUP,
    payload: itemGrp,
  }),

  getLatestGroupAttributes:
    (onSuccess?: () => void, onFailure?: (message: string) => void): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => itemsApi.getLatestItemGroupAttr({ companyId }),
        done: ({ attributeOrder }) => {
          dispatch({ type: items.GET_LATEST_ITEM_GROUP_ATTR_SUCCESS, payload: attributeOrder });
          onSuccess?.();
        },
        failed: onFailure,
      }),
};

export const itemsCreationActions = {
  /** Sets the group of the item that is about to be created or edited. */
  setItemGroup: ({ itemGrp }: { itemGrp?: Partial<ItemGroup> }) => ({
    type: items.SET_CREATE_ITEM_GROUP,
    payload: itemGrp,
  }),
};

/** Loads the current record of one group without storing it in the state. */
export const getItemGrpDetail = ({
  itemGrpId,
  onSuccess,
  onFailure,
}: { itemGrpId: string } & Callbacks<ItemGroup>): Promise<Outcome<ItemGroup>> =>
  companyTask({
    ask: async (companyId) => requireValue(await itemsApi.getitemGroupDetails({ companyId, itemGrpId })),
    done: (group) => onSuccess?.(group),
    failed: onFailure,
  });

/** The HSN codes of the company's groups that match the text. Rejects with the error of the request. */
export const getHsnCodeListBySearch = async ({ searchText }: { searchText: string }): Promise<HsnEntry[]> =>
  itemsApi.getItemGroupHsnBySearch({ companyId: await selectedCompanyId(), text: searchText });
