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

// The changes of a sales or purchase voucher being composed. Each returns a new draft; without the value that it needs
// it returns the draft that it was given.

type Draft = PurchaseSalesVoucherDraft;

const replaceAt = <Entry>(list: Entry[], index: number, entry: Entry): Entry[] => {
  const changed = [...list];
  changed[index] = entry;
  return changed;
};

export const defaultDiscount: DiscountSpec = { unit: '%', value: 0 };

const billBeforeRoundOff = ({ billFinalAmount, adjustments }: Draft): number => roundOff(billFinalAmount - adjustments);

/** The round-off comes on top of the bill as it stands, however that was calculated when it was written. */
const roundedOffBy = (draft: Draft, adjustments: number): Draft => {
  const billFinalAmount = roundOff(billBeforeRoundOff(draft) + adjustments);
  return { ...draft, adjustments, billFinalAmount, dueAmount: billFinalAmount };
};

/**
 * A saved bill may have been calculated otherwise by a few paise when it was written: it stays at what was billed until an edit
 * changes that, and returns there when the change is taken back.
 */
const billedAsBefore = (draft: Draft, billed: Draft): Draft => {
  const { items, ...today } = deriveTotals({ ...billed, adjustments: draft.adjustments });
  const names = Object.keys(today) as (keyof typeof today)[];
  if (isEqual(pick(draft, names), today)) return { ...draft, ...pick(billed, [...names, 'adjustments']) };

  // An edit such as another HSN may change some figures and not what they come to: then the amount stays.
  const sum = billBeforeRoundOff(draft);
  const isSameBill = draft.billFinalAmount === today.billFinalAmount && Math.abs(sum - billBeforeRoundOff(billed)) < 1;
  return roundedOffBy(draft, isSameBill ? roundOff(billed.billFinalAmount - sum) : 0);
};

/** Brings the totals in step with an edit of the draft. */
export const updateTotals = (edited: Draft, draftBefore: Draft): Draft => {
  const billed = edited.id ? (draftBefore.billed ?? draftBefore) : undefined;
  const draft = { ...withTotals(edited), billed };
  const isRoundedAnew = draft.adjustments !== draftBefore.adjustments;
  if (isRoundedAnew) return draft;
  if (billed) return billedAsBefore(draft, billed);
  // A round-off was chosen for one total: with another one it would only make an odd amount of it.
  return billBeforeRoundOff(draft) === billBeforeRoundOff(draftBefore) ? draft : roundedOffBy(draft, 0);
};

// Party, details and address

/**
 * What the party pays for items of each group. A line whose price nobody has typed takes the one that the terms give it,
 * as if it had been added under them.
 */
export const underTerms = (draft: Draft, salesDiscounts: PartySalesDiscount[], voucherType = 'SALES'): Draft => ({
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

/** Where the user has sent the goods of this voucher, if not to the address of its party. */
export const ownAddressOf = ({
  shippingAddress,
  party = {},
}: Pick<Draft, 'shippingAddress' | 'party'>): ShippingAddress | undefined =>
  shippingAddress && !isSameAddress(shippingAddress, party) ? shippingAddress : undefined;

export const updatePartyState = (draft: Draft, party: VoucherParty | undefined, voucherType: VoucherTypeKey): Draft =>
  party
    ? {
        ...underTerms(draft, getSalesDiscount(party), voucherType),
        party,
        shippingAddress: draft.shippingAddress ?? getBillingAddress(party),
        gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType, voucherDetails: draft.voucherDetails, party }),
      }
    : draft;

/** The party's balance and record come some time after the party itself. */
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

/** A bill keeps the state and GST registration under which its branch wrote it, until another branch is chosen. */
const taxedAsBefore = (draft: Draft, voucherDetails: VoucherDetails, voucherType: VoucherTypeKey) => {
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
        ...taxedAsBefore(draft, voucherDetails, voucherType),
        supplierInvoiceDate: supplierDetails?.supplierInvoiceDate ?? null,
        supplierInvoiceNo: supplierDetails?.supplierInvoiceNo ?? '',
      }
    : draft;

export const clearVoucherDetailState = (draft: Draft): Draft => ({ ...draft, voucherDetails: {}, adjustments: 0 });

// Discounts, charges and round-off

export const updateDiscountState = (draft: Draft, discount?: DiscountSpec): Draft => ({
  ...draft,
  additionalDiscount: discount ?? defaultDiscount,
});

/** The discounts that some terms grant, at the prices that the others ask for. */
export const discountsAt = (prices: PartySalesDiscount[], discounts: PartySalesDiscount[]): PartySalesDiscount[] => {
  const [priced, discounted] = [prices, discounts].map(termsByGroup);
  const groups = new Map([...priced, ...discounted]);
  return [...groups].map(([group, terms]) => ({
    ...terms,
    ...(!discounted.has(group) && { discountValue: 0 }),
    useWholesalePrice: priced.get(group)?.useWholesalePrice ?? false,
  }));
};

/**
 * Grants or takes the party's discount, and leaves the prices as they are. A bill that did not have it yet gets it by the
 * terms of today.
 */
export const updateHasExclusiveState = (draft: Draft, hasExclusiveDiscount: boolean): Draft => {
  const terms = hasExclusiveDiscount ? draft.party?.salesDiscounts : undefined;
  const salesDiscounts = terms ? discountsAt(draft.salesDiscounts, terms) : draft.salesDiscounts;
  return { ...draft, hasExclusiveDiscount, salesDiscounts };
};

export const updateSalesDiscounts = (draft: Draft, salesDiscounts: PartySalesDiscount[]): Draft => ({
  ...underTerms(draft, salesDiscounts),
  party: draft.party && { ...draft.party, salesDiscounts },
});

/** The party's terms may have changed since the voucher was saved. */
export const checkUpdateSalesDiscountIsSame = (draft: Draft): Draft => {
  const salesDiscounts = getSalesDiscount(draft.party);
  return isEqual(salesDiscounts, draft.salesDiscounts) ? draft : { ...draft, salesDiscounts };
};

export const updateAdjustments = (draft: Draft, adjustments: number): Draft => ({
  ...roundedOffBy(draft, adjustments),
  billed: undefined,
});

/** Before or after tax: the two lists change in the same ways. */
const chargesIn = (list: 'otherCharges' | 'otherChargesAfterTax') => ({
  /** A charge that is there already takes over the amount. */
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

// Lines

/** Numbers the lines from 1. Those that have their number already keep their records, and with them their prices. */
export const renumber = (items: VoucherLineItem[]): VoucherLineItem[] =>
  items.map((line, index) => (line.serialNo === index + 1 ? line : { ...line, serialNo: index + 1 }));

/** Serial numbers come as numbers or as texts. */
const indexOfSerialNo = (items: VoucherLineItem[], serialNo: Amount | undefined): number => {
  const number = Number(serialNo);
  const hasNumber = (line?: VoucherLineItem) => Number(line?.serialNo) === number;
  return hasNumber(items[number - 1]) ? number - 1 : items.findIndex(hasNumber);
};

/** The item's id tells a line only to those who do not know its number: one item may stand on several lines. */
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

// Linked vouchers

export const updateCombineVoucherState = (draft: Draft, voucherId?: string): Draft =>
  voucherId ? { ...draft, vouchersToCombine: draft.vouchersToCombine.filter(({ _id }) => _id !== voucherId) } : draft;

/** A linked voucher has been edited and saved: the voucher that it is linked to shows it as it now is. */
export const updateParentVoucherState = (draft: Draft, saved?: ServerVoucher): Draft => {
  const { parentVoucher } = draft;
  if (!saved || !parentVoucher || Object.keys(parentVoucher).length === 0) return draft;
  const vouchersToCombine = (parentVoucher.vouchersToCombine ?? []).map((voucher) =>
    voucher._id === saved.id ? { ...saved, _id: saved.id } : voucher,
  );
  return { ...draft, parentVoucher: { ...parentVoucher, vouchersToCombine } };
};
