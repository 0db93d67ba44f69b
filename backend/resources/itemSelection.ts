import { z } from 'zod';

import { requireOwnRecords, requireRecord } from '../ownership';
import { ok, type Resource } from '../routes';
import { chosen, idsOf, list, parse, parseJson } from '../validation';
import { addPicture, pictureFields } from './pictures';

const ids = chosen(z.coerce.number().int(), 'items', 5000);
const selection = z.object({ itemIds: ids });
const images = list(pictureFields, 'pictures');
const labels = list(z.object({ id: z.coerce.string() }), 'labels');

const NOT_THERE = 'Please choose the items again';

/**
 * The latest ten vouchers with an item. The app names them if the item cannot be deleted. There may be thousands more.
 */
const selectUses = `
  SELECT v.voucherNo FROM (
    SELECT voucherId FROM voucherLines WHERE itemId = ? GROUP BY issueDate, createdAt, voucherId
    ORDER BY issueDate DESC, createdAt DESC LIMIT 10
  ) l JOIN vouchers v ON v.id = l.voucherId`;

/** Actions on the items that the user has ticked in a list. */
export const itemSelection: Resource = ({ company }, { db }) => {
  company.delete('~/items/soft', ({ companyId, query: { itemIds } }) => {
    const items = parse(ids, idsOf(itemIds));
    requireOwnRecords(db, companyId, 'items', items, NOT_THERE);
    const failedItems = items.flatMap((id) => {
      const vouchers = db.all<{ voucherNo: string }>(selectUses, [id]).map(({ voucherNo }) => voucherNo);
      if (vouchers.length) return [{ id, vouchers }];
      db.update('items', { deletedAt: new Date().toISOString() }, { id });
      return [];
    });
    return { totalFailedItems: failedItems.length, failedItems };
  });

  for (const eShopVisibility of [true, false]) {
    company.put(`~/items/visibility/${eShopVisibility}`, ({ companyId, body }) => {
      const { itemIds } = parse(selection, body);
      requireOwnRecords(db, companyId, 'items', itemIds, NOT_THERE);
      for (const id of itemIds) db.update('items', { eShopVisibility }, { id });
      return ok;
    });
  }

  company.create(
    '~/items/:id/images',
    ({ companyId, params: { id }, body }) => {
      requireRecord(db, companyId, 'items', id);
      return parse(images, body).map((image) => addPicture(db, { companyId, ownerType: 'item', ownerId: id }, image));
    },
    () => ok,
  );

  // Adds labels but removes none, because the items may have different ones.
  company.post('~/items/:itemIds/tags', ({ companyId, params, body }) => {
    const itemIds = parseJson(ids, params.itemIds);
    const labelIds = parse(labels, body).map(({ id }) => id);
    requireOwnRecords(db, companyId, 'items', itemIds, NOT_THERE);
    requireOwnRecords(db, companyId, 'itemLabels', labelIds, 'Please choose the labels again');
    db.run(
      `INSERT OR IGNORE INTO labelledItems (itemId, labelId)
       SELECT item.value, label.value FROM json_each(?) item CROSS JOIN json_each(?) label`,
      [JSON.stringify(itemIds), JSON.stringify(labelIds)],
    );
    return ok;
  });
};
