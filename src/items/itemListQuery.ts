import { AppStrings } from '@/resources/AppStrings';
import { idsClause } from '@/services/path';
import type { ItemGroup, ItemListFilter } from './types';

export interface ItemListOptions extends Omit<ItemListFilter, 'selectedItemGroup'> {
  /** "all" for every group, or for those of `selectedItemGroups`. */
  itemGroupId?: string | null;
  selectedItemGroups?: Pick<ItemGroup, 'id'>[];
}

/** The filter as the list takes it. Without a group, the filter's own choice of groups counts. */
export const filteredItems = (
  { selectedItemGroup, ...filter }: ItemListFilter,
  itemGroupId: string = AppStrings.all,
): ItemListOptions => ({ ...filter, itemGroupId, selectedItemGroups: selectedItemGroup });

/** What is left of a filter when the items of another group come up: its attribute values were the former group's. */
export const forOtherGroup = (filter: ItemListFilter): ItemListFilter => ({
  ...filter,
  selectedItemGroup: undefined,
  dynamicFilterOption: undefined,
});

/** What is left of it when the listed group has lost attributes: the filter screen no longer shows their values. */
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

/** The query that asks for the items which pass a filter. */
export const itemListQuery = (options: ItemListOptions): string =>
  [
    `isBasicType=${basicType(options.selectedItemType)}`,
    groupClause(options),
    idsClause('partyId', options.selectedParties),
    idsClause('tags', options.selectCatalogueLabels),
    ...(options.dynamicFilterOption ?? []).map(({ id, selectedData }) => idsClause(id, selectedData)),
    options.showQty === true ? '&includeCurrentQtyToList=true' : '',
  ].join('');

/** Whether more than the group decides which items are listed, and how. */
export const isFiltering = (options: ItemListOptions): boolean =>
  itemListQuery({ ...options, itemGroupId: undefined }) !== itemListQuery({});
