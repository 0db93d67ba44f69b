import { AppStrings } from '@/resources/AppStrings';
import { idsClause } from '@/services/path';
import type { ItemGroup, ItemListFilter } from './types';

export interface ItemListOptions extends Omit<ItemListFilter, 'selectedItemGroup'> {
  /** "all" for the items of all groups, or of `selectedItemGroups` if there are any. */
  itemGroupId?: string | null;
  selectedItemGroups?: Pick<ItemGroup, 'id'>[];
}

/** Converts a filter to the options of a list. The groups chosen in the filter only apply without an `itemGroupId`. */
export const toItemListOptions = (
  { selectedItemGroup, ...filter }: ItemListFilter,
  itemGroupId: string = AppStrings.all,
): ItemListOptions => ({ ...filter, itemGroupId, selectedItemGroups: selectedItemGroup });

/** For a change to another group: removes the chosen groups and attribute values from the filter. */
export const forOtherGroup = (filter: ItemListFilter): ItemListFilter => ({
  ...filter,
  selectedItemGroup: undefined,
  dynamicFilterOption: undefined,
});

/** Removes values of attributes that the group no longer has, as the filter screen does not show them any more. */
export const forChangedGroup = (filter: ItemListFilter, group: Partial<ItemGroup>): ItemListFilter => {
  const order = group.itemAttributeConfig?.attributeOrder?.map(String);
  return order
    ? { ...filter, dynamicFilterOption: filter.dynamicFilterOption?.filter(({ id }) => order.includes(String(id))) }
    : filter;
};

const basicType = (selectedItemType?: string): string => {
  if (selectedItemType === AppStrings.basic) return 'true';
  return selectedItemType === AppStrings.advance ? 'false' : 'all';
};

const groupClause = ({ itemGroupId = 'all', selectedItemGroups }: ItemListOptions): string => {
  if (itemGroupId === 'all') return idsClause('itemGroupId', selectedItemGroups);
  return itemGroupId ? idsClause('itemGroupId', [{ id: itemGroupId }]) : '';
};

/** The query string for the items that match a filter. */
export const itemListQuery = (options: ItemListOptions): string =>
  [
    `isBasicType=${basicType(options.selectedItemType)}`,
    groupClause(options),
    idsClause('partyId', options.selectedParties),
    idsClause('tags', options.selectCatalogueLabels),
    ...(options.dynamicFilterOption ?? []).map(({ id, selectedData }) => idsClause(id, selectedData)),
    options.showQty === true ? '&includeCurrentQtyToList=true' : '',
  ].join('');

/** Whether anything besides `itemGroupId` affects which items are listed or what their rows show. */
export const isFiltering = (options: ItemListOptions): boolean =>
  itemListQuery({ ...options, itemGroupId: undefined }) !== itemListQuery({});
