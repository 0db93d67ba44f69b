import type { ItemQuantity } from '@/vouchers/model/itemFactsApi';
import {
  clearIfQuestionChanged,
  markOutdated,
  type PageInfo,
  type ReportPages,
  type ReportQuestion,
} from '@/services/reportPages';
import { ActionTypes } from '@/services/ActionTypes';
import { appendPage, OUTDATED } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { refreshEntries } from '@/utils/lists';
import { catalogueId, type SharedCatalogue } from '@/services/shares';
import type {
  CatalogueLabel,
  InventoryItem,
  ItemAttribute,
  ItemAttributeValue,
  ItemCollection,
  ItemGroup,
  ItemMonthlyStatement,
  ItemMonthRow,
  ItemPage,
  ItemStatementPage,
  SkuTemplate,
  StockTotals,
} from './types';

/** The statement of one item: its movements page by page, and its monthly totals. */
export interface ItemStatement extends ReportPages {
  data?: ItemStatementPage['data'];
  monthly?: ItemMonthRow[];
  monthlyTotal?: StockTotals;
}

export interface ItemsState {
  itemsBasicDetailListData: {
    itemsBasicDetailList: InventoryItem[];
    totalPages: number;
    /** Id of the list that loaded these rows, as several lists share them. */
    loadedBy?: string;
  };
  /** Stock by item id. It is loaded for one item at a time, and shown in all lists. */
  itemQuantities: Record<string, ItemQuantity>;
  itemsGroupListing: ItemGroup[];
  itemsCollections: ItemCollection[];
  itemAttributes: ItemAttribute[];
  /** The values of one attribute: the one whose values were loaded last. */
  itemAttributeValues: ItemAttributeValue[];
  itemTagsListing: CatalogueLabel[];
  catalogueSharingHistory: {
    catalogueList: SharedCatalogue[];
    totalDataCount: number;
    totalPages: number;
    /** Id of the list that loaded these rows. */
    loadedBy?: string;
  };
  /** Ids of the attributes in the company's latest attribute configuration, in order. */
  latestGroupAttr: string[];
  /** The group whose items the item list shows. */
  selectedItemGroup?: ItemGroup;
  itemStatement: ItemStatement;
  itemSkuTemplates: SkuTemplate[];
}

declare module '@/services/state' {
  interface AppState {
    items: ItemsState;
  }
  interface ActionPayloads extends PayloadsOf<typeof itemsReducer> {}
}

const noCatalogues = { catalogueList: [], totalDataCount: 0, totalPages: 0 };
const noStatement: ItemStatement = { data: undefined, totalPages: 0, monthly: undefined, monthlyTotal: undefined };

const initialState: ItemsState = {
  itemsBasicDetailListData: { itemsBasicDetailList: [], totalPages: 0 },
  itemQuantities: {},
  itemsGroupListing: [],
  itemsCollections: [],
  itemAttributes: [],
  itemAttributeValues: [],
  itemTagsListing: [],
  catalogueSharingHistory: noCatalogues,
  latestGroupAttr: [],
  selectedItemGroup: undefined,
  itemStatement: noStatement,
  itemSkuTemplates: [],
};

interface Paged {
  totalPages: number;
  /** Whether the page replaces the loaded rows. Otherwise it is appended to them. */
  clear?: boolean;
}

const { items, share, navigation, voucher } = ActionTypes;

/** Stores the payload in one field of the slice. */
const store =
  <Field extends keyof ItemsState>(field: Field) =>
  (state: ItemsState, value: ItemsState[Field]) => {
    state[field] = value;
  };

/** These lists are emptied if they cannot be loaded. Items, groups and collections are kept. */
type Emptied = 'itemAttributes' | 'itemAttributeValues' | 'itemTagsListing' | 'latestGroupAttr' | 'itemSkuTemplates';

const empty = (field: Emptied) => (state: ItemsState) => {
  state[field] = [];
};

export const itemsReducer = tableReducer(initialState, {
  [items.GET_ITEMS_LIST_SUCCESS]: (
    { itemsBasicDetailListData: list, itemQuantities },
    { data, totalPages, clear, loadedBy }: ItemPage & Paged & { loadedBy?: string },
  ) => {
    const rows = data.map((item) =>
      item.id in itemQuantities ? { currentQty: itemQuantities[item.id], ...item } : item,
    );
    if (clear) list.itemsBasicDetailList = rows;
    else appendPage(list.itemsBasicDetailList, rows);
    list.totalPages = totalPages;
    list.loadedBy = loadedBy;
  },
  [items.GET_ITEMS_GROUP_LIST_SUCCESS]: store('itemsGroupListing'),
  [items.GET_ITEMS_COLLECTIONS_LIST_SUCCESS]: store('itemsCollections'),
  [items.GET_ITEMS_ATTRIBUTE_LIST_SUCCESS]: store('itemAttributes'),
  [items.GET_ITEMS_ATTRIBUTE_LIST_FAILURE]: empty('itemAttributes'),
  [items.RESET_ITEMS_ATTRIBUTE_LIST]: empty('itemAttributes'),
  [items.GET_ITEMS_ATTRIBUTE_VALUE_LIST_SUCCESS]: store('itemAttributeValues'),
  [items.GET_ITEMS_ATTRIBUTE_VALUE_LIST_FAILURE]: empty('itemAttributeValues'),
  [items.RESET_ITEMS_ATTRIBUTE_VALUE_LIST]: empty('itemAttributeValues'),
  [items.ADD_ITEMS_ATTRIBUTE_VALUE_LIST_SUCCESS]: (state, value: ItemAttributeValue) => {
    state.itemAttributeValues.push(value);
  },
  [items.GET_ITEMS_TAGS_LIST_SUCCESS]: (state, labels: CatalogueLabel[]) => {
    state.itemTagsListing = labels;
    for (const item of state.itemsBasicDetailListData.itemsBasicDetailList) {
      if (item.tags?.length) item.tags = refreshEntries(item.tags, labels);
    }
  },
  [items.GET_ITEMS_TAGS_LIST_FAILURE]: empty('itemTagsListing'),
  [items.ADD_ITEM_TAG_LIST_SUCCESS]: (state, label: CatalogueLabel) => {
    state.itemTagsListing.push(label);
  },
  [items.GET_LATEST_ITEM_GROUP_ATTR_SUCCESS]: store('latestGroupAttr'),
  [items.GET_LATEST_ITEM_GROUP_ATTR_FAILURE]: empty('latestGroupAttr'),
  [items.SET_ITEMS_LIST_ITEM_GROUP]: store('selectedItemGroup'),
  [items.GET_ITEMS_STATEMENT_REQUEST]: (state, question: ReportQuestion) => {
    state.itemStatement = clearIfQuestionChanged(noStatement)(state.itemStatement, question) ?? state.itemStatement;
  },
  [items.GET_ITEMS_STATEMENT_LIST_SUCCESS]: (
    { itemStatement },
    { data, totalPages, clear, loadedBy }: ItemStatementPage & PageInfo,
  ) => {
    const previous = clear ? [] : (itemStatement.data?.statement ?? []);
    itemStatement.data = { statement: [...previous, ...data.statement], total: data.total };
    itemStatement.totalPages = totalPages;
    itemStatement.loadedBy = loadedBy;
  },
  [items.GET_ITEMS_STATEMENT_MONTHLY_LIST_SUCCESS]: (
    { itemStatement },
    { monthly, total, loadedBy }: ItemMonthlyStatement & { loadedBy?: string },
  ) => {
    itemStatement.monthly = monthly;
    itemStatement.monthlyTotal = total;
    itemStatement.loadedBy = loadedBy;
  },
  [voucher.VOUCHERS_CHANGED]: (state) => {
    markOutdated(state.itemStatement);
    state.itemQuantities = {};
    const { itemsBasicDetailListData: list } = state;
    if (list.itemsBasicDetailList.some(({ currentQty }) => currentQty)) list.loadedBy = 'changed stock';
  },
  [items.GET_ITEMS_SKU_TEMPLATE_LIST_SUCCESS]: store('itemSkuTemplates'),
  [items.GET_ITEMS_SKU_TEMPLATE_LIST_FAILURE]: empty('itemSkuTemplates'),
  [items.UPDATE_ITEM_ESHOP_VISIBILIITY_SUCCESS]: (
    { itemsBasicDetailListData },
    { itemIds, eShopVisibility }: { itemIds: (number | string)[]; eShopVisibility: boolean },
  ) => {
    const changed = new Set(itemIds.map(String));
    for (const item of itemsBasicDetailListData.itemsBasicDetailList) {
      if (changed.has(String(item.id))) item.eShopVisibility = eShopVisibility;
    }
  },
  [items.GET_ITEM_QUANTITY_SUCCESS]: (
    { itemsBasicDetailListData, itemQuantities },
    { itemId, qtyRes }: { itemId: number | string; qtyRes: ItemQuantity },
  ) => {
    itemQuantities[itemId] = qtyRes;
    const item = itemsBasicDetailListData.itemsBasicDetailList.find(({ id }) => String(id) === String(itemId));
    if (item) item.currentQty = { ...qtyRes };
  },
  [items.FORGET_ITEM_QUANTITIES]: (state) => {
    state.itemQuantities = {};
  },
  [items.ITEMS_OUTDATED]: (state) => {
    state.itemQuantities = {};
    state.itemsBasicDetailListData.loadedBy = OUTDATED;
  },
  [share.GET_CATALOGUE_SHARED_LIST_SUCCESS]: (
    { catalogueSharingHistory: history },
    {
      data,
      totalDataCount,
      totalPages,
      clear,
      loadedBy,
    }: { data: SharedCatalogue[]; totalDataCount: number; loadedBy?: string } & Paged,
  ) => {
    if (clear) history.catalogueList = data;
    else appendPage(history.catalogueList, data);
    Object.assign(history, { totalDataCount, totalPages, loadedBy });
  },
  [share.GET_CATALOGUE_SHARED_LIST_FAILURE]: (state) => {
    state.catalogueSharingHistory = noCatalogues;
  },
  [share.CHANGE_SHARED_CATALOGUE]: (
    { catalogueSharingHistory: { catalogueList } },
    { catalogId, changes }: { catalogId: string; changes: Partial<SharedCatalogue> },
  ) => {
    const changed = catalogueList.find((catalogue) => catalogueId(catalogue) === catalogId);
    if (changed) Object.assign(changed, changes);
  },
  [share.DELETE_SHARED_CATALOGUE_SUCCESS]: (
    { catalogueSharingHistory: history },
    { catalogId }: { catalogId: string },
  ) => {
    history.catalogueList = history.catalogueList.filter(({ _id, id }) => _id !== catalogId && id !== catalogId);
    history.totalDataCount = Math.max(history.totalDataCount - 1, 0);
  },
  [navigation.SHOW_HOME_SCREEN]: () => initialState,
});
