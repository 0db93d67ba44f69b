import { isEqual, pick } from 'es-toolkit';
import { getBillingAddress, isSameAddress } from '@/parties/party';
import type { CurrentBalanceReply, PartyRecord } from '@/parties/types';
import { roundOff } from '@/utils/roundOff';
import { termsByGroup } from '../calculation/discounts';
import type { Amount, DiscountSpec, OtherCharge, PartySalesDiscount, VoucherLineItem } from '../calculation/types';
import { deriveTotals, withTotals } from '../deriveTotals';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import { normalizeItemsData } from './lineSelection';
import type {
  PurchaseSalesVoucherDraft,
  ServerVoucher,
  ShippingAddress,
  SupplierDetails,
  VoucherDetails,
  VoucherParty,
} from '../types';
import type { VoucherTypeKey } from '../voucherConfigurator';
import { getLineItemUnitPrice, getSalesDiscount } from './voucherHelpers';

// The edits of a sales or purchase voucher draft. Each returns a new draft, or the given one if the value that it needs
// is missing.

type Draft = PurchaseSalesVoucherDraft;

const replaceAt = <Entry>(list: Entry[], index: number, entry: Entry): Entry[] => {
  const changed = [...list];
  changed[index] = entry;
  return changed;
};

export const defaultDiscount: DiscountSpec = { unit: '%', value: 0 };

const billBeforeRoundOff = ({ billFinalAmount, adjustments }: Draft): number => roundOff(billFinalAmount - adjustments);

/**
 * Changes only the round-off. The rest of the total stays as billed, even if the app would calculate it differently
 * today.
 */
const withRoundOff = (draft: Draft, adjustments: number): Draft => {
  const billFinalAmount = roundOff(billBeforeRoundOff(draft) + adjustments);
  return { ...draft, adjustments, billFinalAmount, dueAmount: billFinalAmount };
};

const hasIgst = ({ tax }: Draft): boolean => (tax ?? []).some(({ igst }) => Number(igst) !== 0);

/**
 * The app may calculate a saved bill a few paise differently today. The bill keeps its billed amounts until an edit
 * changes them, and gets them back when the edit is undone.
 */
const keepBilledTotals = (draft: Draft, billed: Draft): Draft => {
  const { items, ...today } = deriveTotals({ ...billed, adjustments: draft.adjustments });
  const names = Object.keys(today) as (keyof typeof today)[];
  // Older versions took a misspelt state for another one and billed IGST. Choosing the party again corrects this.
  const isCorrected = draft.party !== billed.party && hasIgst(billed) && !hasIgst(draft);
  if (!isCorrected && isEqual(pick(draft, names), today))
    return { ...draft, ...pick(billed, [...names, 'adjustments']) };

  // Some edits, such as another HSN, change single amounts but not their sum. The billed total then stays.
  const sum = billBeforeRoundOff(draft);
  const isSameBill = draft.billFinalAmount === today.billFinalAmount && Math.abs(sum - billBeforeRoundOff(billed)) < 1;
  return withRoundOff(draft, isSameBill ? roundOff(billed.billFinalAmount - sum) : 0);
};

/** Recalculates the totals after an edit. The round-off is removed if the edit has changed the total. */
export const updateTotals = (edited: Draft, draftBefore: Draft): Draft => {
  const billed = edited.id ? (draftBefore.billed ?? draftBefore) : undefined;
  const draft = { ...withTotals(edited), billed };
  const hasNewRoundOff = draft.adjustments !== draftBefore.adjustments;
  if (hasNewRoundOff) return draft;
  if (billed) return keepBilledTotals(draft, billed);
  // The round-off was chosen for the old total.
  return billBeforeRoundOff(draft) === billBeforeRoundOff(draftBefore) ? draft : withRoundOff(draft, 0);
};

/**
 * Applies changed terms of the party. Each line gets the price that a new line would have under these terms, unless the
 * user has typed its price.
 */
export const applyTerms = (draft: Draft, salesDiscounts: PartySalesDiscount[], voucherType = 'SALES'): Draft => ({
  ...draft,
  salesDiscounts,
  items: draft.items.map((line) => {
    const priceBefore = getLineItemUnitPrice(voucherType, line, draft.salesDiscounts);
    const unitPrice = getLineItemUnitPrice(voucherType, line, salesDiscounts);
    if (line.isPriceTyped) return line;
    if (Number(line.unitPrice) !== Number(priceBefore)) return { ...line, isPriceTyped: true };
    return unitPrice === undefined || unitPrice === priceBefore ? line : { ...line, unitPrice, price: unitPrice };
  }),
});

/** The shipping address, if it differs from the party's own address. */
export const customShippingAddress = ({
  shippingAddress,
  party = {},
}: Pick<Draft, 'shippingAddress' | 'party'>): ShippingAddress | undefined =>
  shippingAddress && !isSameAddress(shippingAddress, party) ? shippingAddress : undefined;

export const updatePartyState = (draft: Draft, party: VoucherParty | undefined, voucherType: VoucherTypeKey): Draft =>
  party
    ? {
        ...applyTerms(draft, getSalesDiscount(party), voucherType),
        party,
        shippingAddress: draft.shippingAddress ?? getBillingAddress(party),
        gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType, voucherDetails: draft.voucherDetails, party }),
      }
    : draft;

/** Adds the party's balance and full record, which arrive after the party has been chosen. */
export const updateShippingCurrentBalance = <Composed extends { party?: VoucherParty }>(
  draft: Composed,
  balance?: CurrentBalanceReply,
  record?: Partial<PartyRecord>,
): Composed => ({ ...draft, party: { ...draft.party, ...balance, ...record } });

export const clearParty = (draft: Draft): Draft => ({
  ...draft,
  party: undefined,
  shippingAddress: undefined,
  adjustments: 0,
});

export const updateShipping = (draft: Draft, shippingAddress?: ShippingAddress): Draft => ({
  ...draft,
  shippingAddress,
});

/**
 * A bill keeps the state and GST registration that its branch had when it was written, until the user chooses another
 * branch.
 */
const keepBilledBranch = (draft: Draft, voucherDetails: VoucherDetails, voucherType: VoucherTypeKey) => {
  const { branch } = draft.voucherDetails;
  return branch?.id && branch.id === voucherDetails.branch?.id
    ? { voucherDetails: { ...voucherDetails, branch } }
    : {
        voucherDetails,
        gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party: draft.party }),
      };
};

export const updateVoucherDetailState = (
  draft: Draft,
  voucherDetails: VoucherDetails | undefined,
  supplierDetails: SupplierDetails | undefined,
  voucherType: VoucherTypeKey,
): Draft =>
  voucherDetails
    ? {
        ...draft,
        ...keepBilledBranch(draft, voucherDetails, voucherType),
        supplierInvoiceDate: supplierDetails?.supplierInvoiceDate ?? null,
        supplierInvoiceNo: supplierDetails?.supplierInvoiceNo ?? '',
      }
    : draft;

export const clearVoucherDetailState = (draft: Draft): Draft => ({ ...draft, voucherDetails: {}, adjustments: 0 });

export const updateDiscountState = (draft: Draft, discount?: DiscountSpec): Draft => ({
  ...draft,
  additionalDiscount: discount ?? defaultDiscount,
});

/**
 * Combines two lists of a party's terms: the discounts come from one, the choice between wholesale and retail prices
 * from the other.
 */
export const combineTerms = (prices: PartySalesDiscount[], discounts: PartySalesDiscount[]): PartySalesDiscount[] => {
  const [priced, discounted] = [prices, discounts].map(termsByGroup);
  const groups = new Map([...priced, ...discounted]);
  return [...groups].map(([group, terms]) => ({
    ...terms,
    ...(!discounted.has(group) && { discountValue: 0 }),
    useWholesalePrice: priced.get(group)?.useWholesalePrice ?? false,
  }));
};

/**
 * Switches the party discount on or off without changing prices. A bill that was saved without the discount gets it by
 * the party's current terms.
 */
export const updateHasExclusiveState = (draft: Draft, hasExclusiveDiscount: boolean): Draft => {
  const terms = hasExclusiveDiscount ? draft.party?.salesDiscounts : undefined;
  const salesDiscounts = terms ? combineTerms(draft.salesDiscounts, terms) : draft.salesDiscounts;
  return { ...draft, hasExclusiveDiscount, salesDiscounts };
};

export const updateSalesDiscounts = (draft: Draft, salesDiscounts: PartySalesDiscount[]): Draft => ({
  ...applyTerms(draft, salesDiscounts),
  party: draft.party && { ...draft.party, salesDiscounts },
});

/** Applies the party's current terms, which may have changed since the voucher was saved. */
export const checkUpdateSalesDiscountIsSame = (draft: Draft): Draft => {
  const salesDiscounts = getSalesDiscount(draft.party);
  return isEqual(salesDiscounts, draft.salesDiscounts) ? draft : { ...draft, salesDiscounts };
};

export const updateAdjustments = (draft: Draft, adjustments: number): Draft => ({
  ...withRoundOff(draft, adjustments),
  billed: undefined,
});

/** Charges before and after tax are edited in the same way. */
const chargesIn = (list: 'otherCharges' | 'otherChargesAfterTax') => ({
  /** If there already is a charge with this name, only its amount changes. */
  add: (draft: Draft, charge?: OtherCharge): Draft => {
    if (!charge) return draft;
    const charges = draft[list];
    const index = charges.findIndex(({ name }) => name === charge.name);
    const changed =
      index < 0 ? [...charges, charge] : replaceAt(charges, index, { ...charges[index], amount: charge.amount });
    return { ...draft, [list]: changed };
  },
  remove: (draft: Draft, name: string): Draft => ({
    ...draft,
    [list]: draft[list].filter((charge) => charge.name !== name),
  }),
});

export const { add: addOtherChargesToState, remove: removeChargeFromState } = chargesIn('otherCharges');

export const { add: addOtherChargesAfterTaxToState, remove: removeChargeAfterTaxToState } =
  chargesIn('otherChargesAfterTax');

/** Numbers the lines from 1. Lines that already have the right number stay the same objects. */
export const renumber = (items: VoucherLineItem[]): VoucherLineItem[] =>
  items.map((line, index) => (line.serialNo === index + 1 ? line : { ...line, serialNo: index + 1 }));

/** Compares as numbers, because some serial numbers are text. */
const indexOfSerialNo = (items: VoucherLineItem[], serialNo: Amount | undefined): number => {
  const number = Number(serialNo);
  const hasNumber = (line?: VoucherLineItem) => Number(line?.serialNo) === number;
  return hasNumber(items[number - 1]) ? number - 1 : items.findIndex(hasNumber);
};

/**
 * Finds a line by its serial number, since the same item can be on several lines. Without a serial number, finds the
 * first line with the item.
 */
const findLine = (items: VoucherLineItem[], itemId?: Amount, serialNo?: Amount): VoucherLineItem | undefined =>
  serialNo ? items[indexOfSerialNo(items, serialNo)] : items.find(({ id }) => id !== undefined && id === itemId);

const addOrUpdateMulitpleItemInState = (draft: Draft, lines?: VoucherLineItem[]): Draft => {
  if (!lines) return draft;
  const items = normalizeItemsData(lines).reduce((all, line) => {
    const index = indexOfSerialNo(all, line.serialNo);
    return index < 0 ? [...all, line] : replaceAt(all, index, line);
  }, draft.items);
  return { ...draft, items };
};

export const addOrUpdateItemInState = (draft: Draft, line?: VoucherLineItem): Draft =>
  line ? addOrUpdateMulitpleItemInState(draft, [line]) : draft;

export const updateQtyForItem = (draft: Draft, itemId: Amount | undefined, qty: Amount, serialNo?: Amount): Draft => {
  const line = findLine(draft.items, itemId, serialNo);
  return line ? addOrUpdateItemInState(draft, { ...line, qty: Number(qty) }) : draft;
};

export const removeItemFromState = (draft: Draft, itemId?: Amount, serialNo?: Amount): Draft => {
  const removed = findLine(draft.items, itemId, serialNo);
  if (!removed) return draft;
  return { ...draft, items: renumber(draft.items.filter((line) => line.serialNo !== removed.serialNo)) };
};

export const updateCombineVoucherState = (draft: Draft, voucherId?: string): Draft =>
  voucherId ? { ...draft, vouchersToCombine: draft.vouchersToCombine.filter(({ _id }) => _id !== voucherId) } : draft;

/**
 * After an estimation or challan has been saved, updates its copy in `parentVoucher`, the bill that it is linked to.
 */
export const updateParentVoucherState = (draft: Draft, saved?: ServerVoucher): Draft => {
  const { parentVoucher } = draft;
  if (!saved || !parentVoucher || Object.keys(parentVoucher).length === 0) return draft;
  const vouchersToCombine = (parentVoucher.vouchersToCombine ?? []).map((voucher) =>
    voucher._id === saved.id ? { ...saved, _id: saved.id } : voucher,
  );
  return { ...draft, parentVoucher: { ...parentVoucher, vouchersToCombine } };
};
