import { isEqual } from 'es-toolkit';
import { z } from 'zod';

import { getRateCode } from '../../src/items/definition/rateCodeFormula';
import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { codeFrom, newId } from '../ids';
import { requireOwnRecords } from '../ownership';
import { ok, type Resource } from '../routes';
import { asSent, chosen, flag, number, parse, refuseSameName, text } from '../validation';
import { listAttributes } from './itemAttributes';

export const itemGroupFields = z.object({
  name: text('Group name', 100),
  code: text('Group code', 30),
  hsn: text('HSN code', 10),
  taxPercentage: number('GST rate').refine((rate) => rate >= 0 && rate <= 100, 'The GST rate is between 0 and 100'),
  isBasicGroup: flag,
  autoGenerateCode: flag,
  description: text('Description', 2000),
  itemAttributeConfig: z.object({ attributeOrder: chosen(z.coerce.string(), 'attributes', 100) }).nullish(),
  roundOff: asSent('List of round-offs', 50_000),
  rateCode: asSent('Rate code'),
  wholesaleMarkupBase: asSent('Base of the wholesale markup'),
  wholesaleMarkup: asSent('Wholesale markup'),
  retailMarkupBase: asSent('Base of the retail markup'),
  retailMarkup: asSent('Retail markup'),
});

type ItemGroupFields = z.output<typeof itemGroupFields>;

interface GroupRow {
  isBasicGroup: number;
  record: string;
}

const selectGroups = `
  SELECT g.id, g.name, g.code, g.hsn, g.taxPercentage, g.isBasicGroup, g.record,
    (SELECT count(*) FROM items i WHERE i.itemGroupId = g.id AND i.deletedAt IS NULL) AS itemCount
  FROM itemGroups g WHERE g.companyId = :companyId`;

export const itemGroups: Resource = ({ company }, { db }) => {
  company.get('~/item-groups', ({ companyId }) =>
    db.all<GroupRow>(`${selectGroups} ORDER BY g.name COLLATE NOCASE`, { companyId }).map(toGroup),
  );

  company.get('~/item-groups/:id', ({ companyId, params: { id } }) => readGroup(db, companyId, id));

  company.create(
    '~/item-groups',
    ({ companyId, body }) => {
      const fields = parse(itemGroupFields, body);
      const alike = listTaxedAlike(db, companyId, fields);
      // Without a name, a group is named after its HSN and tax. If there is such a group, the user means that one.
      const known = fields.name ? undefined : alike.find(({ name }) => name === nameOf(fields));
      if (known) return known.id;
      refuseSameName(fields.name, alike);
      return addItemGroup(db, companyId, fields);
    },
    ({ companyId }, id) => readGroup(db, companyId, id),
  );

  /** Fields that are not sent stay as they are, because another phone may have changed them. */
  company.put('~/item-groups/:id', ({ companyId, params: { id }, body }) => {
    const before = readGroup(db, companyId, id);
    const fields = parse(itemGroupFields, { ...before, ...(body as object) });
    refuseSameName(fields.name, listTaxedAlike(db, companyId, fields), before.name);
    if (!fields.itemAttributeConfig?.attributeOrder.length && fields.isBasicGroup) {
      fields.itemAttributeConfig = before.itemAttributeConfig;
    }
    db.update('itemGroups', toRow(db, companyId, fields, id), { id });
    const group = readGroup(db, companyId, id);
    changeItems(db, before, group);
    return group;
  });

  // The app asks how far a change of many items has got. Here it is complete before the reply, so there is never any
  // progress to report.
  company.get('~/progress-trackers', () => []);

  company.delete('~/item-group/:id', ({ companyId, params: { id } }) => {
    const { name } = readGroup(db, companyId, id);
    // Deleted items are kept until their group is deleted, or for as long as a voucher contains them.
    db.run(
      `DELETE FROM items WHERE itemGroupId = ? AND deletedAt IS NOT NULL
         AND NOT EXISTS (SELECT 1 FROM voucherLines WHERE itemId = items.id)`,
      [id],
    );
    if (db.get('SELECT id FROM items WHERE itemGroupId = ?', [id])) {
      throw invalid(`${name} still has items. Please delete them first`);
    }
    db.run('DELETE FROM itemGroups WHERE id = ?', [id]);
    return ok;
  });

  company.get('~/hsn/item-group', ({ companyId, query: { hsn = '' } }) =>
    db.all(
      `SELECT DISTINCT hsn, taxPercentage FROM itemGroups
       WHERE companyId = ? AND hsn <> '' AND instr(lower(hsn), lower(?)) ORDER BY hsn, taxPercentage`,
      [companyId, hsn.trim()],
    ),
  );
};

/**
 * The groups with the same HSN and tax. Names have to be unique only among these: cheap and expensive shirts are taxed
 * differently, so both groups may be called "Shirts".
 */
const listTaxedAlike = (db: Database, companyId: string, { hsn, taxPercentage }: ItemGroupFields) =>
  db.all<{ id: string; name: string }>(
    'SELECT id, name FROM itemGroups WHERE companyId = ? AND hsn = ? AND taxPercentage = ?',
    [companyId, hsn, taxPercentage],
  );

/**
 * A basic group without a name is named after its HSN and tax. The word "group" keeps this name out of item names, see
 * `nameInItems`. If a corrected tax leads to a name that is `taken`, the group gets a number. Otherwise a party's discount
 * could not be entered for the right one.
 */
const nameOf = ({ name, hsn, taxPercentage, isBasicGroup }: ItemGroupFields, taken: string[] = []): string => {
  if (name || !isBasicGroup) return name;
  const generated = [hsn, `GST ${taxPercentage}% group`].filter(Boolean).join(' - ');
  const names = [generated, ...taken.map((_, index) => `${generated} ${index + 2}`)];
  return names.find((candidate) => !taken.includes(candidate))!;
};

type Group = ReturnType<typeof toGroup>;

/** Item names begin with the name of their group, unless that contains the word "group". The app does the same. */
const nameInItems = ({ name }: Group) => (name.toLowerCase().includes('group') ? '' : `${name} `);

/** Updates a group's name, code and rate code in its items. Tax and HSN are always read from the group. */
const changeItems = (db: Database, before: Group, group: Group) => {
  const [former, prefix] = [nameInItems(before), nameInItems(group)];
  // SQL condition for items that the user has named. They keep their names when the group is renamed.
  const isOwnName = `NOT EXISTS (SELECT 1 FROM itemValues WHERE itemId = items.id AND valueId IS NOT NULL)
    OR :former = '' AND EXISTS (SELECT 1 FROM itemValues i JOIN itemAttributeValues v ON v.id = i.valueId
      WHERE i.itemId = items.id AND instr(items.name, v.name) = 0)`;
  if (former !== prefix) {
    db.run(
      `UPDATE items SET name = :prefix || substr(name, length(:former) + 1)
       WHERE itemGroupId = :id AND substr(name, 1, length(:former)) = :former AND NOT (${isOwnName})`,
      { id: group.id, former, prefix },
    );
  }
  if (before.code !== group.code) {
    db.run(
      `UPDATE items SET itemCode = :code || substr(itemCode, length(:former) + 1)
       WHERE itemGroupId = :id AND substr(itemCode, 1, length(:former) + 1) = :former || '-'`,
      { id: group.id, former: before.code, code: group.code },
    );
  }
  if (!group.rateCode || isEqual(group.rateCode, before.rateCode)) return;
  const coded = db.all<{ id: number; record: string }>(
    "SELECT id, record FROM items WHERE itemGroupId = ? AND record ->> 'rateCode' <> ''",
    [group.id],
  );
  for (const { id, record } of coded) {
    const item = JSON.parse(record);
    const rateCode = getRateCode(item.unitSellWholeSalePrice, item.unitSellRetailPrice, group.rateCode);
    db.update('items', { record: JSON.stringify({ ...item, rateCode }) }, { id });
  }
};

export const readGroup = (db: Database, companyId: string, id: string) => {
  const row = db.get<GroupRow>(`${selectGroups} AND g.id = :id`, { companyId, id });
  if (!row) throw notFound('This item group');
  return toGroup(row);
};

const toGroup = ({ record, isBasicGroup, ...row }: GroupRow) => ({
  ...row,
  isBasicGroup: Boolean(isBasicGroup),
  ...JSON.parse(record),
});

export const addItemGroup = (db: Database, companyId: string, fields: ItemGroupFields): string => {
  const id = newId();
  const row = toRow(db, companyId, fields, id);
  db.insert('itemGroups', { id, companyId, ...row, createdAt: new Date().toISOString() });
  return id;
};

/**
 * A basic group may be sent without a name, code or attribute, so this adds them. Items can only be saved in a group
 * that has an attribute.
 */
const toRow = (db: Database, companyId: string, fields: ItemGroupFields, id: string) => {
  const { name: _, code, hsn, taxPercentage, isBasicGroup, itemAttributeConfig, ...record } = fields;
  const others = listTaxedAlike(db, companyId, fields).filter((group) => group.id !== id);
  const name = nameOf(
    fields,
    others.map((group) => group.name),
  );
  if (!name) throw invalid('Group name cannot be empty');
  const taken = db
    .all<{ code: string }>('SELECT code FROM itemGroups WHERE companyId = ? AND id <> ?', [companyId, id])
    .map((group) => group.code);
  const attributeOrder = itemAttributeConfig?.attributeOrder ?? [];
  requireOwnRecords(db, companyId, 'itemAttributes', attributeOrder, 'Please choose the attributes again');
  if (isBasicGroup && !attributeOrder.length) attributeOrder.push(listAttributes(db, companyId)[0].id);
  return {
    name,
    // The form sends an empty code to request a new one. Otherwise a renamed group keeps its code, because item codes
    // begin with it.
    code: code || codeFrom(name, taken),
    hsn,
    taxPercentage,
    isBasicGroup,
    record: JSON.stringify({ ...record, itemAttributeConfig: { attributeOrder } }),
  };
};
