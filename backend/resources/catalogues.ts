import { z } from 'zod';

import { notFound } from '../errors';
import { newInstant } from '../ids';
import { requireOwnRecords } from '../ownership';
import { readPage } from '../paging';
import { ok, type Resource } from '../routes';
import { bestFirst, matchesSearch, searchPatterns } from '../search';
import { putIntoShare, readItemPage, toCatalogue } from '../sharing/catalogues';
import { catalogueSettings } from '../sharing/fields';
import { addShare, findShare, selectShares, type ShareRow, withMessage } from '../sharing/shares';
import { chosen, parse, requiredText, text } from '../validation';

const itemIds = chosen(z.coerce.number().int(), 'items', 5000, 'Please choose an item');
const name = text('Catalogue name', 200);
const newCatalogue = z.object({
  id: itemIds,
  iBranchId: requiredText('Branch'),
  name,
  settings: catalogueSettings,
});

/** Catalogues are public links to chosen items. */
export const catalogues: Resource = ({ company }, { db }) => {
  const find = (companyId: string, id: string) => {
    const row = findShare(db, id, companyId);
    if (row.contentType !== 'Catalogue') throw notFound('This catalogue');
    return row;
  };

  company.create(
    '~/conversation-channels/public',
    ({ companyId, body }) => {
      const { id: items, iBranchId: branchId, settings, ...named } = parse(newCatalogue, body);
      requireOwnRecords(db, companyId, 'branches', [branchId], 'Please choose the branch again');
      const id = addShare(db, {
        companyId,
        contentType: 'Catalogue',
        branchId,
        settings: JSON.stringify(settings),
        ...named,
      });
      putIntoShare(db, companyId, id, items);
      return id;
    },
    ({ companyId, origin }, id) => {
      const catalogue = toCatalogue(db, origin, findShare(db, id));
      return withMessage(db, companyId, catalogue.name || 'a catalogue', catalogue);
    },
  );

  company.get('~/items/share-status/public/page/:page', ({ companyId, params: { page }, query, origin }) => {
    const { searchString = '' } = query;
    const { data, ...counts } = readPage<ShareRow>(
      db,
      page,
      `${selectShares} AND s.companyId = :companyId AND s.contentType = 'Catalogue' AND s.recipient IS NULL
         AND ${matchesSearch('s.name')} ORDER BY ${bestFirst(searchString, 's.name')}s.createdAt DESC`,
      { companyId, search: searchPatterns(searchString) },
    );
    return { data: data.map((row) => toCatalogue(db, origin, row)), ...counts };
  });

  company.get('/share-statuses/conversations/:urlKey/model/page/:page', ({ companyId, params: { urlKey, page } }) => {
    const row = db.get<ShareRow>(`${selectShares} AND s.companyId = ? AND s.urlKey = ?`, [companyId, urlKey]);
    if (!row) throw notFound('This catalogue');
    return readItemPage(db, row, page);
  });

  company.put('~/share-statuses/:id/rename', ({ companyId, params: { id }, body }) => {
    db.update('shares', parse(z.object({ name }), body), { id: find(companyId, id).id });
    return ok;
  });

  company.put('~/conversation-channels/:id', ({ companyId, params: { id }, body }) => {
    const { settings } = parse(z.object({ settings: catalogueSettings }), body);
    db.update('shares', { settings: JSON.stringify(settings) }, { id: find(companyId, id).id });
    return ok;
  });

  company.delete('~/share-statuses/:id', ({ companyId, params: { id } }) => {
    db.update('shares', { deletedAt: newInstant() }, { id: find(companyId, id).id });
    return ok;
  });

  company.post('~/shared-items/:id/add', ({ companyId, params: { id }, body }) => {
    putIntoShare(db, companyId, find(companyId, id).id, parse(z.object({ id: itemIds }), body).id);
    return ok;
  });

  company.delete('~/shared-items/:id/remove', ({ companyId, params: { id }, body }) => {
    const chosen = parse(z.object({ itemIds }), body);
    db.run('DELETE FROM sharedItems WHERE shareId = ? AND itemId IN (SELECT value FROM json_each(?))', [
      find(companyId, id).id,
      JSON.stringify(chosen.itemIds),
    ]);
    return ok;
  });
};
