import type { AttributeFilterOption, ItemAttribute } from './types';

/**
 * What a filter offers of the company's attributes: all of them, or those of one group. Values that have been chosen
 * stay chosen as long as their attribute is offered.
 */
export const attributeFilters = (
  attributes: readonly ItemAttribute[],
  chosen: readonly AttributeFilterOption[],
  /** Absent for all. Ids come as numbers or as texts. */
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
