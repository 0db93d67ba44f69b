import { groupBy, keyBy, maxBy } from 'es-toolkit';
import { z } from 'zod';

import { isPercent } from '../../src/vouchers/model/calculation/discounts';
import type { Database } from '../database';
import { invalid } from '../errors';
import { newId } from '../ids';
import { requireOwnRecords, requireRecord } from '../ownership';
import type { Resource } from '../routes';
import { flag, list, numberAsSent, parse, requiredText, text } from '../validation';

const discounts = list(
  z.object({
    id: text('Discount'),
    itemgroupId: requiredText('Item group'),
    discountValue: numberAsSent('Discount'),
    discountUnit: text('Discount unit', 10),
    useWholesalePrice: flag,
  }),
  'discounts',
  2000,
);

type Discount = z.output<typeof discounts>[number];

interface DiscountRow {
  id: string;
  itemgroupId: string;
  discountValue: string;
  discountUnit: string;
  useWholesalePrice: number;
  itemGroupName: string;
}

/** The terms of a party: prices and discounts agreed for item groups. */
export const salesDiscounts: Resource = ({ company }, { db }) => {
  company.get('~/businesses/:partyId/party-sales-discount', ({ companyId, params: { partyId } }) => {
    requireRecord(db, companyId, 'parties', partyId);
    return listSalesDiscounts(db, partyId);
  });

  company.post('~/businesses/:partyId/sales-discount', ({ companyId, params: { partyId }, body }) => {
    requireRecord(db, companyId, 'parties', partyId);
    const posted = parse(discounts, body);
    const groupIds = posted.map(({ itemgroupId }) => itemgroupId);
    requireOwnRecords(db, companyId, 'itemGroups', groupIds, 'Please choose the item groups again');
    requireLessThanPrices(db, posted);
    const ids = posted.map((discount) => saveDiscount(db, partyId, discount));
    const saved = keyBy(listSalesDiscounts(db, partyId), ({ id }) => id);
    return ids.map((id) => saved[id]);
  });
};

/**
 * Refuses discounts in rupees that are higher than an item's price. Only the highest discount of each group is checked,
 * so that its items are searched once.
 */
const requireLessThanPrices = (db: Database, discounts: Discount[]) => {
  const inRupees = discounts.filter(({ discountUnit }) => !isPercent(discountUnit));
  const alike = groupBy(inRupees, ({ itemgroupId, useWholesalePrice }) => `${itemgroupId} ${useWholesalePrice}`);
  for (const ofGroup of Object.values(alike)) {
    const highest = maxBy(ofGroup, ({ discountValue }) => Number(discountValue ?? 0))!;
    requireLessThanPrice(db, highest);
  }
};

const requireLessThanPrice = (db: Database, { itemgroupId, discountValue, useWholesalePrice }: Discount) => {
  const price = useWholesalePrice ? '$.unitSellWholeSalePrice' : '$.unitSellRetailPrice';
  const cheapest = db.get<{ name: string; price: number }>(
    `SELECT name, CAST(json_extract(record, :price) AS REAL) AS price FROM items
     WHERE itemGroupId = :itemgroupId AND deletedAt IS NULL AND price > 0 ORDER BY price LIMIT 1`,
    { itemgroupId, price },
  );
  if (cheapest && Number(discountValue) > cheapest.price) {
    throw invalid(`Discount exceeds the price of ${cheapest.name}: Rs. ${cheapest.price}`);
  }
};

export const listSalesDiscounts = (db: Database, partyId: string) =>
  db
    .all<DiscountRow>(
      `SELECT d.id, d.itemGroupId AS itemgroupId, d.discountValue, d.discountUnit, d.useWholesalePrice,
         g.name AS itemGroupName
       FROM salesDiscounts d JOIN itemGroups g ON g.id = d.itemGroupId WHERE d.partyId = ? ORDER BY d.rowid`,
      [partyId],
    )
    .map((discount) => ({
      ...discount,
      discountValue: JSON.parse(discount.discountValue),
      useWholesalePrice: Boolean(discount.useWholesalePrice),
    }));

/** Saves the party's discount for an item group, and replaces an earlier one. Returns the id of the row. */
export const saveDiscount = (
  db: Database,
  partyId: string,
  { id, itemgroupId: itemGroupId, ...terms }: Discount,
): string => {
  const known = db.get<{ id: string }>(
    `SELECT id FROM salesDiscounts WHERE partyId = :partyId AND (id = :id OR itemGroupId = :itemGroupId)
     ORDER BY id <> :id`,
    { partyId, id, itemGroupId },
  );
  const savedId = known?.id ?? newId();
  const row = { itemGroupId, ...terms, discountValue: JSON.stringify(terms.discountValue ?? 0) };
  db.run('DELETE FROM salesDiscounts WHERE partyId = ? AND itemGroupId = ? AND id <> ?', [
    partyId,
    itemGroupId,
    savedId,
  ]);
  if (known) db.update('salesDiscounts', row, { id: savedId });
  else db.insert('salesDiscounts', { id: savedId, partyId, ...row });
  return savedId;
};
