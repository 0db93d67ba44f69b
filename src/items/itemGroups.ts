import { AppStrings } from '@/resources/AppStrings';
import { findByName } from '@/utils/names';
import type { ItemGroup } from './types';

/** The label of a group in lists: "Shirts- SH (Tax 5 %)". */
export const itemGroupLabel = ({ name, code, taxPercentage }: Partial<ItemGroup>): string => {
  const tax = taxPercentage === undefined || taxPercentage === null ? '' : `(Tax ${taxPercentage} %)`;
  return `${name ?? ''}${code ? `- ${code} ` : ''}${tax}`;
};

export const searchItemGroups = (groups: ItemGroup[], text: string): ItemGroup[] => findByName(groups, text);

/** The group of a new item, if the user adds it while the items of all groups are listed. */
export const defaultItemGroup = (groups: ItemGroup[]): ItemGroup | undefined =>
  groups.find(({ name }) => name.includes('default')) ??
  groups.find(({ taxPercentage }) => Number(taxPercentage) === 0) ??
  groups[0];

/** The fields of a group that are passed to the item form. */
export const groupForItemForm = (group: Partial<ItemGroup> = {}) => {
  const { id, code, name, taxPercentage, itemAttributeConfig } = group;
  return { id, code, name, taxPercentage, itemAttributeConfig };
};

/** The first entry in lists of groups that also offer the items of all groups. */
export const ALL_ITEMS_LABEL = AppStrings.allItemsGrp;
