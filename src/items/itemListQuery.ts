import { AppStrings } from '@/resources/AppStrings';
import { idsClause } from '@/services/path';
import type { ItemGroup, ItemListFilter } from './types';

export interface ItemListOptions extends Omit<ItemListFilter, 'selectedItemGroup'> {
  /** "all" for every group, or for those of `selectedItemGroups`. */
  itemGroupId?: string | null;
  selectedItemGroups?: Pick<ItemGroup, 'id'>[];
}

/** Converts a filter to the options of a list. Without `itemGroupId`, the groups chosen in the filter apply. */
export const toItemListOptions = (
  { selectedItemGroup, ...filter }: ItemListFilter,
  itemGroupId: string = AppStrings.all,
): ItemListOptions => ({ ...filter, itemGroupId, selectedItemGroups: selectedItemGroup });

/** Removes the chosen groups and attribute values from a filter when another group is opened. */
export const forOtherGroup = (filter: ItemListFilter): ItemListFilter => ({
  ...filter,
  selectedItemGroup: undefined,
  dynamicFilterOption: undefined,
});

/** Removes the values of attributes that the group has lost, as the filter screen no longer shows them. */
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

/** Whether anything besides the group affects which items are listed or what their rows show. */
export const isFiltering = (options: ItemListOptions): boolean =>
  itemListQuery({ ...options, itemGroupId: undefined }) !== itemListQuery({});
