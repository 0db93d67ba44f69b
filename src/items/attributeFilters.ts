import type { AttributeFilterOption, ItemAttribute } from './types';

/** The attributes that the filter screen offers. Keeps the values that the user has already chosen for them. */
export const attributeFilters = (
  attributes: readonly ItemAttribute[],
  chosen: readonly AttributeFilterOption[],
  /** Ids of the group's attributes. If absent, the filter offers all attributes of the company. */
  groupAttributes?: readonly (string | number)[],
): AttributeFilterOption[] => {
  const ofGroup = groupAttributes && new Set(groupAttributes.map(String));
  return attributes
    .filter(({ id }) => ofGroup?.has(String(id)) ?? true)
    .map(({ id, name }) => ({
      id,
      title: name,
      selectedData: chosen.find((option) => String(option.id) === String(id))?.selectedData ?? [],
    }));
};
