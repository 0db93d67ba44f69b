import type { AttributeFilterOption, ItemAttribute } from './types';

/**
 * The attributes that an item filter offers: all of the company's, or those of one group. Values chosen earlier stay
 * chosen as long as their attribute is offered.
 */
export const attributeFilters = (
  attributes: readonly ItemAttribute[],
  chosen: readonly AttributeFilterOption[],
  /** Ids of the group's attributes, as numbers or strings. Absent for all attributes of the company. */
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
