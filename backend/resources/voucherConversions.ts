import { isEqual, sumBy } from 'es-toolkit';
import { z } from 'zod';

import { isPercent } from '../../src/vouchers/model/calculation/discounts';
import { moveDiscountsToLines } from '../../src/vouchers/model/calculation/discountsInLines';
import type { VoucherLineItem } from '../../src/vouchers/model/calculation/types';
import type { Database } from '../database';
import { invalid } from '../errors';
import { inRupees, toPaise, toRupees } from '../money';
import type { CompanyCall, Resource } from '../routes';
import { chosen, money, parse, parseJson } from '../validation';
import type { ItemsVoucher, OtherCharge } from '../vouchers/fields';
import { findVoucher, listLines, readVoucher, requireShort, type VoucherRow } from '../vouchers/readVoucher';
import { createVoucher } from '../vouchers/saveVoucher';
import { refreshDues } from '../vouchers/settlements';
import { noDiscount, type Terms, termsOf } from '../vouchers/terms';
import { isBought, type VoucherType } from '../voucherTypes';

interface Conversion {
  path: string;
  from: VoucherType;
  to: VoucherType;
  subType?: string;
}

const conversions: Conversion[] = [
  { path: 'sales/sestimation-list', from: 'sestimation', to: 'sales', subType: 'linked_sestimation' },
  { path: 'sales/challan-list', from: 'schallan', to: 'sales' },
  { path: 'purchase/challan-list', from: 'pchallan', to: 'purchase' },
  { path: 'purchase/pestimation-list', from: 'pestimation', to: 'purchase' },
];

const voucherIds = chosen(z.coerce.string(), 'vouchers', 300, 'Please choose the vouchers to convert');
const sources = z.object({
  voucherIds,
  /** Total of these vouchers when the user combined them. The request is refused if it has changed since. */
  quoted: money('Quoted amount').optional(),
});

/** Combines estimations or challans into one sale or purchase. */
export const voucherConversions: Resource = ({ company }, { db }) => {
  company.get('~/i-branches/:branchId/vouchers/merge-estimation', ({ companyId, query }) =>
    merge(db, findSources(db, companyId, parseJson(voucherIds, query.ids))),
  );

  for (const { path, from, to: type, subType } of conversions) {
    const convert = ({ companyId, userId, params: { branchId }, body }: CompanyCall): string => {
      const { voucherIds: ids, quoted } = parse(sources, body);
      const merged = findSources(db, companyId, ids);
      const wrong = merged.find((source) => source.type !== from);
      if (wrong) throw invalid(`${wrong.voucherNo} cannot be converted like this`);
      const total = totalOf(merged);
      if (quoted !== undefined && quoted !== total) {
        throw invalid(
          `What you combine has been changed meanwhile and comes to ${inRupees(total)} now. Go back and combine it again`,
        );
      }
      const id = createVoucher(db, { companyId, userId, branchId, type, body, subType });
      if (findVoucher(db, companyId, id).partyId !== merged[0].partyId) {
        throw invalid(`${merged[0].voucherNo} belongs to another party`);
      }
      for (const source of merged) db.update('vouchers', { convertedTo: id }, { id: source.id });
      refreshDues(
        db,
        merged.map((source) => source.id),
      );
      return id;
    };
    company.create(`~/i-branches/:branchId/vouchers/${path}`, convert, ({ companyId }, id) =>
      readVoucher(db, companyId, id),
    );
  }
};

/** The vouchers to combine. All have to be of one party, and none may have been converted already. */
const findSources = (db: Database, companyId: string, ids: string[]): VoucherRow[] => {
  requireShort(db, ids);
  const found = ids.map((id) => findVoucher(db, companyId, id));
  if (found.some(({ partyId }) => partyId !== found[0].partyId)) throw invalid('Please choose vouchers of one party');
  const converted = found.find(({ convertedTo }) => convertedTo);
  if (converted) throw invalid(`${converted.voucherNo} has been converted already`);
  return found;
};

const totalOf = (vouchers: VoucherRow[]): number => sumBy(vouchers, ({ total }) => total);

/**
 * Joins all lines, and adds up the totals and the charges of the same name. Discounts that differ are moved to the
 * lines. The rest comes from the first voucher.
 */
const merge = (db: Database, vouchers: VoucherRow[]) => {
  const records = vouchers.map(({ record }): ItemsVoucher => JSON.parse(record));
  const [{ hasExclusiveDiscount = false, narration = '', documents, salesDiscounts = [] }] = records;
  const terms = records.map(termsOf);
  const isShared = vouchers.length === 1 || terms.every((each) => isInPercent(each) && isEqual(each, terms[0]));
  const quoted = vouchers.flatMap((voucher, index) => {
    const lines = listLines(voucher) as VoucherLineItem[];
    return isShared ? lines : moveDiscountsToLines(lines, terms[index]);
  });
  // A purchase keeps the GST that the vendor has quoted.
  const itemList = isBought(vouchers[0].type) ? quoted : withCurrentTax(db, quoted);
  return {
    itemList,
    hasNewGstRate: itemList.some((line, index) => Number(line.taxPercentage) !== Number(quoted[index].taxPercentage)),
    otherCharges: addCharges(records.flatMap(({ otherCharges = [] }) => otherCharges)),
    otherChargesAfterTax: addCharges(records.flatMap(({ otherChargesAfterTax = [] }) => otherChargesAfterTax)),
    additionalDiscount: isShared ? terms[0].additionalDiscount : noDiscount,
    couponDiscount: isShared ? terms[0].couponDiscount : noDiscount,
    hasExclusiveDiscount: isShared && hasExclusiveDiscount,
    billFinalAmount: toRupees(totalOf(vouchers)),
    narration,
    documents,
    salesDiscounts,
  };
};

/** Gives the lines the HSN and GST rate of their item groups, which may have changed since the goods were quoted. */
const withCurrentTax = (db: Database, lines: VoucherLineItem[]): VoucherLineItem[] => {
  const taxes = db.all<{ itemId: number; hsn: string; taxPercentage: number }>(
    `SELECT i.id AS itemId, g.hsn, g.taxPercentage FROM items i JOIN itemGroups g ON g.id = i.itemGroupId
     WHERE i.id IN (SELECT value FROM json_each(?))`,
    [JSON.stringify(lines.map(({ itemId }) => itemId))],
  );
  const taxOf = new Map(taxes.map((tax) => [tax.itemId, tax]));
  return lines.map((line) => ({ ...line, ...taxOf.get(Number(line.itemId)) }));
};

/**
 * A discount in rupees belongs to the lines of its own voucher. Only percentages can apply to the lines of all
 * vouchers.
 */
const isInPercent = ({ additionalDiscount, couponDiscount }: Terms): boolean =>
  [additionalDiscount, couponDiscount].every(({ unit, value }) => isPercent(unit) || !Number(value));

const addCharges = (charges: OtherCharge[]): OtherCharge[] => {
  const byName = new Map<string, OtherCharge>();
  for (const charge of charges) {
    const paise = toPaise(byName.get(charge.name)?.amount ?? 0) + toPaise(charge.amount);
    byName.set(charge.name, { ...(byName.get(charge.name) ?? charge), amount: toRupees(paise) });
  }
  return [...byName.values()];
};
