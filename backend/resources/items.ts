import { isPlainObject, uniqBy } from 'es-toolkit';
import { z } from 'zod';

import { stockInUnit } from '../../src/items/definition/openingStock';
import { mergeEntries, readReplaced, requireSeen } from '../changes';
import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { toPaise } from '../money';
import { requireOwnRecords } from '../ownership';
import { readPage } from '../paging';
import type { Resource } from '../routes';
import { withoutDrift } from '../stock';
import { asSent, flag, idsOf, list, number, parse, price, requiredText, text } from '../validation';
import { recountInUnit } from '../vouchers/stockLines';
import { everyType, inwards } from '../voucherTypes';
import { listBranches } from './branches';
import { listAttributes, listValues } from './itemAttributes';
import { addItemGroup, itemGroupFields, readGroup } from './itemGroups';
import { addPicture, listPictures, pictureFields } from './pictures';

const stockFields = z.object({
  refBranchId: requiredText('Branch of the opening stock'),
  refBranchName: text('Branch of the opening stock'),
  qty: number('Opening stock'),
  unitPrice: number('Price of the opening stock'),
  qtyPrice: number('Value of the opening stock'),
});

export const itemFields = z.object({
  name: requiredText('Item name', 300),
  itemCode: text('Item code', 100),
  itemGroupId: requiredText('Item group'),
  isBasicType: flag,
  partyId: text('Vendor'),
  partyDesignCode: text('Vendor design code', 100),
  eShopVisibility: flag,
  attributeConfig: list(z.coerce.string(), 'attributes').default([]),
  // The chosen value of each attribute, in the order of `attributeConfig`.
  itemAttributes: list(z.coerce.string(), 'values').default([]),
  tags: list(z.object({ id: z.coerce.string() }), 'labels')
    .transform((labels) => uniqBy(labels, ({ id }) => id))
    .default([]),
  images: list(pictureFields.extend({ id: text('Picture') }), 'pictures').default([]),
  unit: requiredText('Unit', 20),
  description: text('Description', 5000),
  unitPurchasePrice: price('Purchase price'),
  unitSellWholeSalePrice: price('Wholesale price'),
  unitSellRetailPrice: price('Retail price'),
  exclusiveOfTax: flag,
  isMarkupInclude: flag,
  isMarkupSameAsItemGroup: flag,
  // These defaults are the values of an empty item form.
  wholesaleMarkupBase: asSent('Base of the wholesale markup').default('unitPurchasePrice'),
  wholesaleMarkup: asSent('Wholesale markup').default('0'),
  retailMarkupBase: asSent('Base of the retail markup').default('unitSellWholeSalePrice'),
  retailMarkup: asSent('Retail markup').default('0'),
  wspAdjustment: asSent('Adjustment of the wholesale price').default('0'),
  rspAdjustment: asSent('Adjustment of the retail price').default('0'),
  wspAuto: z.boolean().optional(),
  rspAuto: z.boolean().optional(),
  rateCode: asSent('Rate code').default(''),
  openingStock: list(stockFields, 'branches', 1000).default([]),
});

type ItemFields = z.output<typeof itemFields>;

/** A user can change these prices only after seeing the stored ones. The texts name the prices in the refusal. */
const prices = {
  unitPurchasePrice: 'Purchase price',
  unitSellWholeSalePrice: 'Wholesale price',
  unitSellRetailPrice: 'Retail price',
};

/** Leaves out rounding errors of conversions, which would otherwise count as changes by the user. */
const stockOfBranch = ({ refBranchId, qty, unitPrice }: z.output<typeof stockFields>): [string, number, number] => [
  refBranchId,
  withoutDrift(qty),
  withoutDrift(unitPrice),
];

type Stock = ItemFields['openingStock'];

/** Finds the branches whose stored stock this user would overwrite without having seen it. */
const findUnseenStock = (replaced: Stock[], stored: Stock, { openingStock: changed, unit }: ItemFields) => {
  const textOf = (stock: Stock, { refBranchId }: Stock[number]) => {
    const entry = stock.find((other) => other.refBranchId === refBranchId);
    return entry?.qty ? `${withoutDrift(entry.qty)} ${unit} at ${withoutDrift(entry.unitPrice)}` : `0 ${unit}`;
  };
  const isUnseen = (entry: Stock[number]) => {
    const [now, own, ...seen] = [stored, changed, ...replaced].map((stock) => textOf(stock, entry));
    return seen.some((former) => former !== own) && ![own, ...seen].includes(now);
  };
  const unseen = uniqBy([...changed, ...stored], ({ refBranchId }) => refBranchId).filter(isUnseen);
  if (unseen.length === 0) return undefined;
  const told = unseen.map((entry) => [`Opening stock of ${entry.refBranchName}`, textOf(stored, entry)]);
  // For all other branches, this keeps the stock that the form was filled with. Otherwise `mergeEntries` would take
  // another phone's changes to them for changes by this user.
  const openingStock = [...replaced[0].filter((entry) => !isUnseen(entry)), ...stored.filter(isUnseen)];
  return { told, stored: { openingStock, unit } };
};

/** The short form for an item that is created while a voucher is being composed. */
const quickItemFields = z.object({
  name: requiredText('Item name', 300),
  skuBarcode: text('Sku code', 100),
  unitSellPrice: price('Sell price'),
  description: text('Description', 5000),
  unit: requiredText('Unit', 20),
  availableQty: number('Available quantity'),
  ...itemGroupFields.pick({ hsn: true, taxPercentage: true }).shape,
});

export interface ItemRow {
  id: number;
  companyId: string;
  itemCollectionId: string | null;
  partyId: string | null;
  isBasicType: number;
  eShopVisibility: number;
  record: string;
}

/** The columns that `toItem` needs. */
export const itemColumns = `i.id, i.companyId, i.itemGroupId, i.itemCollectionId, i.partyId, i.partyDesignCode, i.name,
  i.itemCode, i.itemCode AS skuBarcode, i.numericSkuBarcode, i.isBasicType, i.eShopVisibility, i.record`;

export const selectItems = `SELECT ${itemColumns} FROM items i WHERE i.companyId = :companyId AND i.deletedAt IS NULL`;

/** The filters of the item list. An empty list of ids filters nothing. */
const selectFiltered = `${selectItems}
  AND (:isBasicType = 'all' OR i.isBasicType = (:isBasicType = 'true'))
  AND (:groups = '[]' OR i.itemGroupId IN (SELECT value FROM json_each(:groups)))
  AND (:parties = '[]' OR i.partyId IN (SELECT value FROM json_each(:parties)))
  AND (:labels = '[]' OR EXISTS (
    SELECT 1 FROM labelledItems l WHERE l.itemId = i.id AND l.labelId IN (SELECT value FROM json_each(:labels))))
  AND NOT EXISTS (
    SELECT 1 FROM json_each(:values) asked WHERE NOT EXISTS (
      SELECT 1 FROM itemValues v WHERE v.itemId = i.id AND v.attributeId = asked.key
        AND v.valueId IN (SELECT value FROM json_each(asked.value))))
  ORDER BY i.createdAt DESC, i.id DESC`;

export const items: Resource = ({ company }, { db }) => {
  company.get('~/items/page/:page', ({ companyId, params: { page }, query }) => {
    const { isBasicType = 'all', itemGroupId, partyId, tags, includeCurrentQtyToList } = query;
    // To filter by an attribute, the query has a parameter named after its id, with the wanted values.
    const attributes = listAttributes(db, companyId).filter(({ id }) => query[id]);
    const { data, totalPages } = readPage<ItemRow>(db, page, selectFiltered, {
      companyId,
      isBasicType,
      groups: JSON.stringify(idsOf(itemGroupId)),
      parties: JSON.stringify(idsOf(partyId)),
      labels: JSON.stringify(idsOf(tags)),
      values: JSON.stringify(Object.fromEntries(attributes.map(({ id }) => [id, idsOf(query[id])]))),
    });
    const withStock = (id: number) => includeCurrentQtyToList === 'true' && { currentQty: readStock(db, id) };
    return { data: data.map((row) => ({ ...toItem(db, row), ...withStock(row.id) })), totalPages };
  });

  company.get('~/items/:id/details', ({ companyId, params: { id } }) => readItem(db, companyId, Number(id)));

  company.get('~/items/:id/quantity', ({ companyId, params: { id } }) =>
    readStock(db, readItem(db, companyId, Number(id)).id),
  );

  company.post('~/items', ({ companyId, body, idempotency }) => {
    const isQuick = isPlainObject(body) && 'unitSellPrice' in body;
    const fields = isQuick ? completeItem(db, companyId, parse(quickItemFields, body)) : parse(itemFields, body);
    const read = (id: number) => readItem(db, companyId, id);
    const item = idempotency.once(() => {
      refuseTwin(db, companyId, fields);
      return addItem(db, companyId, fields);
    }, read);
    if (!isQuick) return item;
    // If the reply was lost, the user may edit the short form before sending it again. It cannot correct an item later,
    // so a repeated request saves these edits.
    saveItem(db, companyId, fields, item.id);
    return read(item.id);
  });

  /** Fields that are not sent stay as they are, because another phone may have changed them. */
  company.put('~/items/:id', ({ companyId, params: { id }, body }) => {
    const before = toBody(readItem(db, companyId, Number(id)));
    const changes = body as { openingStock?: unknown } | undefined;
    const fields = parse(itemFields, { ...before, ...changes });
    /** Converts the opening stock to the item's new unit, so that all versions of it can be compared. */
    const read = (former: object) => {
      const { openingStock, ...known } = parse(itemFields, { ...before, ...former });
      return { ...known, openingStock: stockInUnit(openingStock, known.unit, fields.unit) };
    };
    const [stored, replaced] = [read({}), readReplaced(body, read)];
    const unseenStock = findUnseenStock(replaced('openingStock'), stored.openingStock, fields);
    requireSeen(replaced, stored, fields, prices, unseenStock);
    fields.tags = mergeEntries(replaced('tags'), stored.tags, fields.tags, (label) => [label.id]);
    fields.openingStock = changes?.openingStock
      ? mergeEntries(replaced('openingStock'), stored.openingStock, fields.openingStock, stockOfBranch)
      : stored.openingStock;
    // The form always sends a unit with the stock. If the user has not changed it, the item keeps its stored unit.
    const units = replaced('unit');
    if (units.length > 0 && units.every((unit) => unit === fields.unit)) {
      fields.openingStock = stockInUnit(fields.openingStock, fields.unit, before.unit);
      fields.unit = before.unit;
    }
    // Older data may contain duplicates. They can still be edited while their code, vendor and design code stay the
    // same.
    const isOther = (['itemCode', 'partyId', 'partyDesignCode'] as const).some((name) => fields[name] !== before[name]);
    if (isOther) refuseTwin(db, companyId, fields, Number(id));
    saveItem(db, companyId, fields, Number(id));
    recountInUnit(db, Number(id), before.unit, fields.unit);
    return readItem(db, companyId, Number(id));
  });
};

const readItem = (db: Database, companyId: string, id: number) => {
  const row = db.get<ItemRow>(`${selectItems} AND i.id = :id`, { companyId, id });
  if (!row) throw notFound('This item');
  return toItem(db, row);
};

/** Lists return whole items too, because the app fills its edit form from a list row. */
export const toItem = (db: Database, { companyId, record, ...row }: ItemRow) => {
  const values = db.all<{ attributeId: string; valueId: string | null }>(
    'SELECT attributeId, valueId FROM itemValues WHERE itemId = ? ORDER BY position',
    [row.id],
  );
  return {
    ...row,
    itemId: row.id,
    iCompanyId: companyId,
    itemCollectionId: row.itemCollectionId ?? '',
    partyId: row.partyId ?? '',
    isBasicType: Boolean(row.isBasicType),
    eShopVisibility: Boolean(row.eShopVisibility),
    attributeConfig: values.map(({ attributeId }) => attributeId),
    itemAttributesDetails: values.map(({ attributeId, valueId }) =>
      valueId ? { itemAttributeId: attributeId, value: { itemAttributeValueId: valueId } } : {},
    ),
    ...Object.fromEntries(values.map(({ attributeId, valueId }) => [attributeId, valueId])),
    tags: db.all(
      `SELECT l.id, l.name, l.bgColor FROM labelledItems t JOIN itemLabels l ON l.id = t.labelId
       WHERE t.itemId = ? ORDER BY t.rowid`,
      [row.id],
    ),
    images: listPictures(db, 'item', row.id),
    ...JSON.parse(record),
  };
};

/** Turns a stored item into the request body that would save it unchanged. */
const toBody = (item: ReturnType<typeof toItem>) => ({
  ...item,
  isMarkupInclude: item.includeMarkUp,
  itemAttributes: item.attributeConfig.map((attributeId: string) => item[attributeId] ?? 'null'),
});

/** Current stock as in the item's statement, which also counts open challans and estimations. */
const readStock = (db: Database, itemId: number) => {
  const { qtySum } = db.get<{ qtySum: number }>(
    `SELECT (SELECT total(quantity) FROM openingStock WHERE itemId = :itemId) +
       (SELECT total(iif(countsAs IN ${inwards}, quantity, -quantity)) FROM itemSums
        WHERE itemId = :itemId AND countsAs IN ${everyType}) AS qtySum`,
    { itemId },
  )!;
  return { qtySum: withoutDrift(qtySum) };
};

/** Puts an item from the short form into the basic group of its HSN and tax, which is created if it is missing. */
const completeItem = (
  db: Database,
  companyId: string,
  { hsn, taxPercentage, skuBarcode, unitSellPrice, availableQty, ...item }: z.output<typeof quickItemFields>,
): ItemFields => {
  const group = db.get<{ id: string }>(
    'SELECT id FROM itemGroups WHERE companyId = ? AND isBasicGroup AND hsn = ? AND taxPercentage = ? ORDER BY rowid',
    [companyId, hsn, taxPercentage],
  );
  const itemGroupId =
    group?.id ?? addItemGroup(db, companyId, parse(itemGroupFields, { isBasicGroup: true, hsn, taxPercentage }));
  const [{ id: refBranchId, name: refBranchName }] = listBranches(db, companyId);
  return parse(itemFields, {
    ...item,
    itemCode: skuBarcode,
    itemGroupId,
    isBasicType: true,
    unitSellWholeSalePrice: unitSellPrice,
    unitSellRetailPrice: unitSellPrice,
    exclusiveOfTax: true,
    attributeConfig: readGroup(db, companyId, itemGroupId).itemAttributeConfig.attributeOrder,
    openingStock: [{ refBranchId, refBranchName, qty: availableQty }],
  });
};

/**
 * Refuses a second item with the same group, values and code, because users could not tell the two apart. It is allowed
 * if it has another vendor or design code.
 */
const refuseTwin = (db: Database, companyId: string, fields: ItemFields, knownId = 0) => {
  const { itemGroupId, itemCode, itemAttributes, partyId, partyDesignCode } = fields;
  const values = itemAttributes.filter((value) => value !== 'null');
  if (values.length === 0) return;
  const twin = db.get<{ name: string }>(
    `SELECT i.name FROM items i
     WHERE i.companyId = :companyId AND i.itemGroupId = :itemGroupId AND i.itemCode = :itemCode
       AND :partyId IN ('', ifnull(i.partyId, '')) AND :partyDesignCode IN ('', i.partyDesignCode)
       AND i.deletedAt IS NULL AND i.id <> :knownId
       AND (SELECT count(valueId) FROM itemValues WHERE itemId = i.id) = :count
       AND NOT EXISTS (SELECT 1 FROM itemValues v WHERE v.itemId = i.id
         AND v.valueId NOT IN (SELECT value FROM json_each(:values)))`,
    {
      companyId,
      itemGroupId,
      itemCode,
      partyId,
      partyDesignCode,
      knownId,
      count: values.length,
      values: JSON.stringify(values),
    },
  );
  const choice = partyId ? 'value or vendor design code' : 'value';
  if (twin) throw invalid(`${twin.name} is there already. Please choose another ${choice}`);
};

export const addItem = (db: Database, companyId: string, fields: ItemFields): number => saveItem(db, companyId, fields);

/** Creates an item, or overwrites the one with `knownId`. Returns its id. */
const saveItem = (db: Database, companyId: string, fields: ItemFields, knownId?: number): number => {
  const { attributeConfig, itemAttributes, tags, images, isMarkupInclude, ...rest } = fields;
  const { name, itemCode, itemGroupId, isBasicType, partyId, partyDesignCode, eShopVisibility, ...record } = rest;
  const branchIds = record.openingStock.map(({ refBranchId }) => refBranchId);
  if (new Set(branchIds).size < branchIds.length) throw invalid('Please enter the opening stock again');
  requireOwnRecords(db, companyId, 'itemGroups', [itemGroupId], 'Please choose an item group');
  requireOwnRecords(db, companyId, 'parties', [partyId], 'Please choose the vendor again');
  requireOwnRecords(db, companyId, 'itemAttributes', attributeConfig, 'Please choose the attributes again');
  requireOwnRecords(
    db,
    companyId,
    'itemLabels',
    tags.map(({ id }) => id),
    'Please choose the labels again',
  );
  requireOwnRecords(db, companyId, 'branches', branchIds, 'Please enter the opening stock again');

  const row = {
    name,
    itemCode,
    itemGroupId,
    isBasicType,
    partyId: partyId || null,
    partyDesignCode,
    eShopVisibility,
    record: JSON.stringify({ ...record, includeMarkUp: isMarkupInclude }),
  };
  const id = knownId ?? db.insert('items', { ...row, companyId, createdAt: new Date().toISOString() });
  if (knownId) {
    db.update('items', row, { id });
    for (const table of ['itemValues', 'labelledItems', 'openingStock']) {
      db.run(`DELETE FROM ${table} WHERE itemId = ?`, [id]);
    }
  }
  attributeConfig.forEach((attributeId, position) => {
    if (attributeConfig.indexOf(attributeId) < position) return;
    const chosen = itemAttributes[position] ?? 'null';
    const valueId = chosen === 'null' ? null : chosen;
    if (valueId && !listValues(db, attributeId).some((value) => value.id === valueId)) {
      throw invalid('Please choose the attributes again');
    }
    db.insert('itemValues', { itemId: id, position, attributeId, valueId });
  });
  for (const { id: labelId } of tags) db.insert('labelledItems', { itemId: id, labelId });
  // The form sends all pictures of the item, not only new ones. Skips those that were stored before, even if another
  // phone has deleted them since, and new ones that an earlier request has already added.
  const stored = knownId ? listPictures(db, 'item', id).map(({ url }) => url) : [];
  for (const { id: pictureId, ...image } of images) {
    const isKnown = (knownId && pictureId) || stored.includes(image.url);
    if (!isKnown) addPicture(db, { companyId, ownerType: 'item', ownerId: id }, image);
  }
  for (const { refBranchId: branchId, qty, qtyPrice } of record.openingStock) {
    db.insert('openingStock', { itemId: id, branchId, quantity: qty, amount: toPaise(qtyPrice) });
  }
  return id;
};
