import type { Database } from '../database';
import { requireOwn } from '../ownership';
import { readPage } from '../paging';
import { selectItems, toItem, type ItemRow } from '../resources/items';
import { listPictures } from '../resources/pictures';
import type { CatalogueSettings } from './fields';
import { type ShareRow, toShare } from './shares';

/** The items of a share, in the order in which they were chosen. Deleted ones are no longer shown. */
const selectShared = `${selectItems.replace('FROM items i', 'FROM sharedItems t JOIN items i ON i.id = t.itemId')}
  AND t.shareId = :shareId ORDER BY t.rowid`;

export const readItemPage = (db: Database, { id: shareId, companyId }: ShareRow, page: string) => {
  const { data, ...counts } = readPage<ItemRow>(db, page, selectShared, { companyId, shareId });
  return { data: data.map((row) => toItem(db, row)), ...counts };
};

/** All items with the names of their attribute values, "Red, XL". */
export const readAllItems = (db: Database, { id: shareId, companyId }: ShareRow) =>
  db.all<ItemRow>(selectShared, { companyId, shareId }).map((row) => ({
    ...toItem(db, row),
    variants: db
      .all<{ name: string }>(
        `SELECT v.name FROM itemValues t JOIN itemAttributeValues v ON v.id = t.valueId WHERE t.itemId = ?
         ORDER BY t.position`,
        [row.id],
      )
      .map(({ name }) => name)
      .join(', '),
  }));

/** Items that are in it already stay as they are. */
export const putIntoShare = (db: Database, companyId: string, shareId: string, itemIds: number[]): void => {
  requireOwn(db, companyId, 'items', itemIds, 'Please choose the items again');
  for (const itemId of itemIds) {
    db.run('INSERT OR IGNORE INTO sharedItems (shareId, itemId) VALUES (?, ?)', [shareId, itemId]);
  }
};

export const listSharedItems = (db: Database, shareId: string) =>
  db
    .all<{ modelId: number; name: string }>(
      `SELECT i.id AS modelId, i.name FROM sharedItems t JOIN items i ON i.id = t.itemId
       WHERE t.shareId = ? AND i.deletedAt IS NULL ORDER BY t.rowid`,
      [shareId],
    )
    .map((item) => ({ ...item, thumbnail: listPictures(db, 'item', item.modelId)[0]?.url ?? '' }));

export const readSettings = ({ settings }: ShareRow): CatalogueSettings => JSON.parse(settings ?? '{}');

export const toCatalogue = (db: Database, origin: string, row: ShareRow) => ({
  ...toShare(origin, row),
  name: row.name,
  iBranchId: row.branchId ?? '',
  sharedUrlKey: row.urlKey,
  settings: readSettings(row),
  filterData: listSharedItems(db, row.id),
});
