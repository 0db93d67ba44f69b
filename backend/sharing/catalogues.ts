import type { Database, Row } from '../database';
import { requireOwnRecords } from '../ownership';
import { readPage } from '../paging';
import { itemColumns, type ItemRow, toItem } from '../resources/items';
import type { CatalogueSettings } from './fields';
import { type ShareRow, toShare } from './shares';

/** SQL for the items of a share, in the order in which they were chosen. Deleted items are left out. */
const ofShare = `FROM sharedItems t JOIN items i ON i.id = t.itemId
  WHERE t.shareId = :shareId AND i.deletedAt IS NULL ORDER BY t.rowid`;

/**
 * SQL for an item's first picture. Reading the pictures of a large catalogue one by one would block all other requests.
 */
const thumbnail = `coalesce((SELECT url FROM pictures WHERE ownerType = 'item' AND ownerId = CAST(i.id AS TEXT)
  ORDER BY rowid LIMIT 1), '') AS thumbnail`;

export const readItemPage = (db: Database, { id: shareId }: ShareRow, page: string) => {
  const { data, ...counts } = readPage<ItemRow>(db, page, `SELECT ${itemColumns} ${ofShare}`, { shareId });
  return { data: data.map((row) => toItem(db, row)), ...counts };
};

interface ShownRow {
  name: string;
  thumbnail: string;
  /** The names of its attribute values: "Red, XL". */
  variants: string | null;
  /** The rate that bills add to the price. Null if the branch charges no GST. */
  gst: number | null;
  record: string;
}

/** SQL for what a page shows. `branchId` is the branch that sells the items. */
const selectShown = `SELECT i.name, i.record, ${thumbnail}, (
    SELECT group_concat(v.name, ', ' ORDER BY x.position)
    FROM itemValues x JOIN itemAttributeValues v ON v.id = x.valueId WHERE x.itemId = i.id) AS variants, (
    SELECT g.taxPercentage FROM itemGroups g JOIN branches b ON b.id = :branchId
    WHERE g.id = i.itemGroupId AND b.gstBusinessType = 'regular') AS gst`;

/**
 * Items on one page. Anybody with the link can open it, and reading thousands at once would block all other requests.
 */
const SHOWN_AT_ONCE = 100;

const readShown = (db: Database, from: string, parameters: Row, page: string) => {
  const { data, totalPages } = readPage<ShownRow>(db, page, `${selectShown} ${from}`, parameters, SHOWN_AT_ONCE);
  const items = data.map(({ record, ...row }) => ({ ...row, ...JSON.parse(record) }));
  return { items, nextPage: Number(page) < totalPages && Number(page) + 1 };
};

export const readCatalogue = (db: Database, { id: shareId, branchId }: ShareRow, page: string) =>
  readShown(db, ofShare, { shareId, branchId }, page);

/** The items that the company shows in its online store. */
export const readStore = (db: Database, companyId: string, branchId: string, page: string) =>
  readShown(
    db,
    'FROM items i WHERE i.companyId = :companyId AND i.deletedAt IS NULL AND i.eShopVisibility ORDER BY i.name, i.id',
    { companyId, branchId },
    page,
  );

/** Adds items to a share. Those that are already in it keep their place. */
export const putIntoShare = (db: Database, companyId: string, shareId: string, itemIds: number[]): void => {
  requireOwnRecords(db, companyId, 'items', itemIds, 'Please choose the items again');
  db.run('INSERT OR IGNORE INTO sharedItems (shareId, itemId) SELECT ?, value FROM json_each(?)', [
    shareId,
    JSON.stringify(itemIds),
  ]);
};

export const listSharedItems = (db: Database, shareId: string) =>
  db.all<{ modelId: number }>(`SELECT i.id AS modelId, i.name, ${thumbnail} ${ofShare}`, { shareId });

export const readSettings = ({ settings }: ShareRow): CatalogueSettings => JSON.parse(settings ?? '{}');

export const toCatalogue = (db: Database, origin: string, row: ShareRow) => ({
  ...toShare(origin, row),
  name: row.name,
  iBranchId: row.branchId ?? '',
  sharedUrlKey: row.urlKey,
  settings: readSettings(row),
  filterData: listSharedItems(db, row.id),
});
