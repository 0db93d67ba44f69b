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

/** All requests need the id of the company. */
type InCompany<Options extends object = object> = { companyId: string } & Options;

type ItemId = number | string;
/** The changed fields, and the values that they replace. `sendChanges` creates both. */
type Change<Fields> = Partial<Fields> & { replaces?: object[] };
type ValueBody = Partial<Omit<ItemAttributeValue, 'id' | 'itemAttributeId'>>;
type ItemStatementQuery = InCompany<{
  itemId: ItemId;
  startDate: string;
  endDate: string;
  /** Further filters, as a query string. */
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
  getItemsListing: ({ companyId, itemId, page = 1 }: InCompany<{ itemId: string; page?: number }>) =>
    get<ItemPage>(path`/i-companies/${companyId}/item-groups/${itemId}/items/page/${page}`),
  getItemsListingWithFilter: ({ companyId, page = 1, params }: InCompany<{ page?: number; params?: string }>) =>
    get<ItemPage>(path`/i-companies/${companyId}/items/page/${page}` + (params ? `?${params}` : '')),
  getItemDetails: ({ companyId, itemId }: InCompany<{ itemId: ItemId }>) =>
    get<InventoryItem>(path`/i-companies/${companyId}/items/${itemId}/details`),
  addNewItem: ({ companyId, data }: InCompany<{ data: ItemSavePayload }>, key: string) =>
    post<InventoryItem>(path`/i-companies/${companyId}/items`, data, key),
  updateItemDetails: ({ companyId, itemId, data }: InCompany<{ itemId: ItemId; data: Change<ItemSavePayload> }>) =>
    put<InventoryItem>(path`/i-companies/${companyId}/items/${itemId}`, data),
  /** `items` are encoded ids, joined by commas. */
  deleteItems: ({ companyId, items }: InCompany<{ items: string }>) =>
    remove<ItemDeleteResult>(path`/i-companies/${companyId}/items/soft?itemIds=` + items),
  updateItemEShopStatus: ({
    companyId,
    eShopVisibility,
    data,
  }: InCompany<{ eShopVisibility: boolean; data: { itemIds: ItemId[] } }>) =>
    put<unknown>(
      path`/i-companies/${companyId}/items/visibility/${eShopVisibility}`,
      data,
      keyOf(`visibility ${data.itemIds[0]}`),
    ),
  ...itemFactsApi,
  addImagesToItem: ({ companyId, itemId, images }: InCompany<{ itemId: ItemId; images: ItemImage[] }>) =>
    post<unknown>(path`/i-companies/${companyId}/items/${itemId}/images`, images),
  /** `itemsList` is a list of ids as JSON. */
  addTagsMulitpleItems: ({ companyId, itemsList, data }: InCompany<{ itemsList: string; data: CatalogueLabel[] }>) =>
    post<unknown>(path`/i-companies/${companyId}/items/${itemsList}/tags`, data),

  // Groups and collections
  getItemGroupListing: ({ companyId }: InCompany) => get<ItemGroup[]>(path`/i-companies/${companyId}/item-groups`),
  getitemGroupDetails: ({ companyId, itemGrpId }: InCompany<{ itemGrpId: string }>) =>
    get<ItemGroup>(path`/i-companies/${companyId}/item-groups/${itemGrpId}`),
  addItemGroup: ({ companyId, data }: InCompany<{ data: Partial<ItemGroup> }>, key: string) =>
    post<ItemGroup>(path`/i-companies/${companyId}/item-groups`, data, key),
  updateItemGroup: ({ companyId, itemGroupId, data }: InCompany<{ itemGroupId: string; data: Partial<ItemGroup> }>) =>
    put<ItemGroup>(path`/i-companies/${companyId}/item-groups/${itemGroupId}`, data),
  /** Not a typing error: unlike the paths above, this one has `item-group` in the singular. */
  deleteItemGroup: ({ companyId, itemGroupId }: InCompany<{ itemGroupId: string }>) =>
    remove<unknown>(path`/i-companies/${companyId}/item-group/${itemGroupId}`),
  getItemCollections: ({ companyId }: InCompany) =>
    get<ItemCollection[]>(path`/i-companies/${companyId}/item-collections`),
  getItemGroupHsnBySearch: ({ companyId, text }: InCompany<{ text: string }>) =>
    get<HsnEntry[]>(path`/i-companies/${companyId}/hsn/item-group?hsn=${text}`),

  // Attributes, their values and catalogue labels
  getLatestItemGroupAttr: ({ companyId }: InCompany) =>
    get<{ attributeOrder: string[] }>(path`/i-companies/${companyId}/item-attribute-config?fetchMode=latest`),
  getItemsAttributes: ({ companyId }: InCompany) =>
    get<ItemAttribute[]>(path`/i-companies/${companyId}/item-attributes`),
  addItemsAttributes: ({ companyId, data }: InCompany<{ data: Omit<ItemAttribute, 'id'> }>, key: string) =>
    post<ItemAttribute>(path`/i-companies/${companyId}/item-attributes`, data, key),
  updateItemsAttributes: ({ companyId, itemAttrId, data }: InCompany<{ itemAttrId: string; data: ItemAttribute }>) =>
    put<ItemAttribute>(path`/i-companies/${companyId}/item-attributes/${itemAttrId}`, data),
  getItemsAttributeValues: ({ companyId, itemAttrId }: InCompany<{ itemAttrId: string }>) =>
    get<ItemAttributeValue[]>(path`/i-companies/${companyId}/item-attributes/${itemAttrId}/item-attribute-values`),
  addItemsAttributeValues: (
    { companyId, itemAttrId, data }: InCompany<{ itemAttrId: string; data: ValueBody }>,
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
  }: InCompany<{ itemAttributeId: string; itemAttributevalueId: string; data: ValueBody }>) =>
    put<ItemAttributeValue>(
      path`/i-companies/${companyId}/item-attributes/${itemAttributeId}/item-attribute-values/${itemAttributevalueId}`,
      data,
    ),
  getItemsTagsList: ({ companyId }: InCompany) => get<CatalogueLabel[]>(path`/i-companies/${companyId}/item-tags`),
  addItemLabelTag: ({ companyId, data }: InCompany<{ data: Omit<CatalogueLabel, 'id'> }>, key: string) =>
    post<CatalogueLabel>(path`/i-companies/${companyId}/item-tags`, data, key),
  updateItemLabelTag: ({ companyId, itemTagId, data }: InCompany<{ itemTagId: string; data: CatalogueLabel }>) =>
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
  getItemPrintSkuTemplates: ({ companyId }: InCompany) =>
    get<SkuTemplate[]>(path`/i-companies/${companyId}/sku-templates`),
  printItemSkuBarCode: ({ companyId, data }: InCompany<{ data: SkuPrintRequest }>) =>
    post<SkuLabelFile>(path`/i-companies/${companyId}/sku-bar-code`, data),
  /** `userId` is a contact, or "public" for a catalogue that everyone with its link can see. */
  shareItems: ({ companyId, userId, data }: InCompany<{ userId: string; data: ItemShareRequest }>, key?: string) =>
    post<ShareStatus>(path`/i-companies/${companyId}/conversation-channels/${userId}`, data, key),
  getAWSSignedURL,
};
