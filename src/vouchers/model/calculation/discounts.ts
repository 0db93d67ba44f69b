import type { PartySalesDiscount } from './types';

/** Any other unit means rupees. */
export const isPercent = (unit?: string): boolean => unit?.includes('%') ?? false;

export const percentOf = (amount: number, percentage: number): number => amount * percentage * 0.01;

/** Maps each item group to the party's terms for it. If a group has several, the first ones apply. */
export const termsByGroup = (salesDiscounts?: PartySalesDiscount[] | null): Map<string, PartySalesDiscount> => {
  const terms = new Map<string, PartySalesDiscount>();
  for (const each of salesDiscounts ?? []) {
    const group = String(each.itemgroupId);
    if (!terms.has(group)) terms.set(group, each);
  }
  return terms;
};

/** The discount that the terms grant: a percentage of the amount, or rupees for each unit of quantity. */
export const partyDiscount = (
  { discountValue, discountUnit }: PartySalesDiscount,
  amount: number,
  qty: number,
): number => {
  const value = Number(discountValue ?? 0);
  return isPercent(discountUnit) ? percentOf(amount, value) : qty * value;
};
