import { companyAuthFetch, extractData } from '@/services/http';
import { getAWSSignedURL } from '@/services/fileActions';
import { itemFactsApi } from '@/vouchers/model/itemFactsApi';
import { path } from '@/services/path';
import { keyOf, sentWith } from '@/services/requestKeys';
import type { ShareStatus } from '@/services/shares';
import type {
  CatalogueLabel,
  HsnEntry,
  InventoryItem,
  ItemAttribute,
  ItemAttributeValue,
  ItemCollection,
  ItemDeleteResult,
  ItemGroup,
  ItemImage,
  ItemMonthlyStatement,
  ItemPage,
  ItemSavePayload,
  ItemShareRequest,
  ItemStatementPage,
  SkuLabelFile,
  SkuPrintRequest,
  SkuTemplate,
} from './types';

/** The options of a request, which always include the company. */
type Of<Options extends object = object> = { companyId: string } & Options;

type ItemId = number | string;
/** See `sendChanges`. */
type Change<Fields> = Partial<Fields> & { replaces?: object[] };
type ValueBody = Partial<Omit<ItemAttributeValue, 'id' | 'itemAttributeId'>>;
type ItemStatementQuery = Of<{
  itemId: ItemId;
  startDate: string;
  endDate: string;
  /** Further filters, as a query. */
  params?: string;
}>;

const get = <Reply>(address: string): Promise<Reply> => companyAuthFetch.get<Reply>(address).then(extractData);
const post = <Reply>(address: string, body: object, key?: string): Promise<Reply> =>
  companyAuthFetch.post<Reply>(address, body, key ? sentWith(key) : undefined).then(extractData);
const put = <Reply>(address: string, body: object, key?: string): Promise<Reply> =>
  companyAuthFetch.put<Reply>(address, body, key ? sentWith(key) : undefined).then(extractData);
const remove = <Reply>(address: string): Promise<Reply> => companyAuthFetch.delete<Reply>(address).then(extractData);

const and = (params?: string): string => (params ? `&${params}` : '');

export const itemsApi = {
  // Items
  /** `itemId` is the id of an item group. */
  getItemsListing: ({ companyId, itemId, page = 1 }: Of<{ itemId: string; page?: number }>) =>
    get<ItemPage>(path`/i-companies/${companyId}/item-groups/${itemId}/items/page/${page}`),
  getItemsListingWithFilter: ({ companyId, page = 1, params }: Of<{ page?: number; params?: string }>) =>
    get<ItemPage>(path`/i-companies/${companyId}/items/page/${page}` + (params ? `?${params}` : '')),
  getItemDetails: ({ companyId, itemId }: Of<{ itemId: ItemId }>) =>
    get<InventoryItem>(path`/i-companies/${companyId}/items/${itemId}/details`),
  addNewItem: ({ companyId, data }: Of<{ data: ItemSavePayload }>, key: string) =>
    post<InventoryItem>(path`/i-companies/${companyId}/items`, data, key),
  updateItemDetails: ({ companyId, itemId, data }: Of<{ itemId: ItemId; data: Change<ItemSavePayload> }>) =>
    put<InventoryItem>(path`/i-companies/${companyId}/items/${itemId}`, data),
  /** `items` are encoded ids, joined by commas. */
  deleteItems: ({ companyId, items }: Of<{ items: string }>) =>
    remove<ItemDeleteResult>(path`/i-companies/${companyId}/items/soft?itemIds=` + items),
  updateItemEShopStatus: ({
    companyId,
    eShopVisibility,
    data,
  }: Of<{ eShopVisibility: boolean; data: { itemIds: ItemId[] } }>) =>
    put<unknown>(
      path`/i-companies/${companyId}/items/visibility/${eShopVisibility}`,
      data,
      keyOf(`visibility ${data.itemIds[0]}`),
    ),
  ...itemFactsApi,
  addImagesToItem: ({ companyId, itemId, images }: Of<{ itemId: ItemId; images: ItemImage[] }>) =>
    post<unknown>(path`/i-companies/${companyId}/items/${itemId}/images`, images),
  /** `itemsList` is a list of ids as JSON. */
  addTagsMulitpleItems: ({ companyId, itemsList, data }: Of<{ itemsList: string; data: CatalogueLabel[] }>) =>
    post<unknown>(path`/i-companies/${companyId}/items/${itemsList}/tags`, data),

  // Groups and collections
  getItemGroupListing: ({ companyId }: Of) => get<ItemGroup[]>(path`/i-companies/${companyId}/item-groups`),
  getitemGroupDetails: ({ companyId, itemGrpId }: Of<{ itemGrpId: string }>) =>
    get<ItemGroup>(path`/i-companies/${companyId}/item-groups/${itemGrpId}`),
  addItemGroup: ({ companyId, data }: Of<{ data: Partial<ItemGroup> }>, key: string) =>
    post<ItemGroup>(path`/i-companies/${companyId}/item-groups`, data, key),
  updateItemGroup: ({ companyId, itemGroupId, data }: Of<{ itemGroupId: string; data: Partial<ItemGroup> }>) =>
    put<ItemGroup>(path`/i-companies/${companyId}/item-groups/${itemGroupId}`, data),
  /** The only path that names the groups in the singular. */
  deleteItemGroup: ({ companyId, itemGroupId }: Of<{ itemGroupId: string }>) =>
    remove<unknown>(path`/i-companies/${companyId}/item-group/${itemGroupId}`),
  getItemCollections: ({ companyId }: Of) => get<ItemCollection[]>(path`/i-companies/${companyId}/item-collections`),
  getItemGroupHsnBySearch: ({ companyId, text }: Of<{ text: string }>) =>
    get<HsnEntry[]>(path`/i-companies/${companyId}/hsn/item-group?hsn=${text}`),

  // Attributes, their values and catalogue labels
  getLatestItemGroupAttr: ({ companyId }: Of) =>
    get<{ attributeOrder: string[] }>(path`/i-companies/${companyId}/item-attribute-config?fetchMode=latest`),
  getItemsAttributes: ({ companyId }: Of) => get<ItemAttribute[]>(path`/i-companies/${companyId}/item-attributes`),
  addItemsAttributes: ({ companyId, data }: Of<{ data: Omit<ItemAttribute, 'id'> }>, key: string) =>
    post<ItemAttribute>(path`/i-companies/${companyId}/item-attributes`, data, key),
  updateItemsAttributes: ({ companyId, itemAttrId, data }: Of<{ itemAttrId: string; data: ItemAttribute }>) =>
    put<ItemAttribute>(path`/i-companies/${companyId}/item-attributes/${itemAttrId}`, data),
  getItemsAttributeValues: ({ companyId, itemAttrId }: Of<{ itemAttrId: string }>) =>
    get<ItemAttributeValue[]>(path`/i-companies/${companyId}/item-attributes/${itemAttrId}/item-attribute-values`),
  addItemsAttributeValues: (
    { companyId, itemAttrId, data }: Of<{ itemAttrId: string; data: ValueBody }>,
    key: string,
  ) =>
    post<ItemAttributeValue>(
      path`/i-companies/${companyId}/item-attributes/${itemAttrId}/item-attribute-values`,
      data,
      key,
    ),
  updateItemsAttributeValues: ({
    companyId,
    itemAttributeId,
    itemAttributevalueId,
    data,
  }: Of<{ itemAttributeId: string; itemAttributevalueId: string; data: ValueBody }>) =>
    put<ItemAttributeValue>(
      path`/i-companies/${companyId}/item-attributes/${itemAttributeId}/item-attribute-values/${itemAttributevalueId}`,
      data,
    ),
  getItemsTagsList: ({ companyId }: Of) => get<CatalogueLabel[]>(path`/i-companies/${companyId}/item-tags`),
  addItemLabelTag: ({ companyId, data }: Of<{ data: Omit<CatalogueLabel, 'id'> }>, key: string) =>
    post<CatalogueLabel>(path`/i-companies/${companyId}/item-tags`, data, key),
  updateItemLabelTag: ({ companyId, itemTagId, data }: Of<{ itemTagId: string; data: CatalogueLabel }>) =>
    put<unknown>(path`/i-companies/${companyId}/item-tags/${itemTagId}`, data),

  // Statements, labels to print, sharing and files
  getItemStatementView: ({
    companyId,
    itemId,
    page = 1,
    startDate,
    endDate,
    params,
  }: ItemStatementQuery & { page?: number }) =>
    get<ItemStatementPage>(
      path`/i-companies/${companyId}/reports/inventory/${itemId}/statement/page/${page}?startDate=${startDate}&endDate=${endDate}` +
        and(params),
    ),
  getItemStatementMonthly: ({ companyId, itemId, startDate, endDate, params }: ItemStatementQuery) =>
    get<ItemMonthlyStatement>(
      path`/i-companies/${companyId}/reports/inventory/${itemId}/monthly?startDate=${startDate}&endDate=${endDate}` +
        and(params),
    ),
  getItemPrintSkuTemplates: ({ companyId }: Of) => get<SkuTemplate[]>(path`/i-companies/${companyId}/sku-templates`),
  printItemSkuBarCode: ({ companyId, data }: Of<{ data: SkuPrintRequest }>) =>
    post<SkuLabelFile>(path`/i-companies/${companyId}/sku-bar-code`, data),
  /** `userId` is a contact, or "public" for a catalogue that everyone with its link can see. */
  shareItems: ({ companyId, userId, data }: Of<{ userId: string; data: ItemShareRequest }>, key?: string) =>
    post<ShareStatus>(path`/i-companies/${companyId}/conversation-channels/${userId}`, data, key),
  getAWSSignedURL,
};
