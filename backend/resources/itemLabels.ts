import { z } from 'zod';

import type { Database } from '../database';
import { notFound } from '../errors';
import { newId } from '../ids';
import { ok, type Resource } from '../routes';
import { parse, refuseSameName, requiredText } from '../validation';

const labelFields = z.object({
  name: requiredText('Label name', 50),
  bgColor: z.string().regex(/^#[0-9a-f]{6}$/i, 'Please choose a colour'),
});

/** The labels that group items in catalogues. */
export const itemLabels: Resource = ({ company }, { db }) => {
  company.get('~/item-tags', ({ companyId }) => listLabels(db, companyId));

  company.create(
    '~/item-tags',
    ({ companyId, body }) => {
      const fields = parse(labelFields, body);
      refuseSameName(fields.name, listLabels(db, companyId));
      return addLabel(db, companyId, fields);
    },
    ({ companyId }, id) => listLabels(db, companyId).find((label) => label.id === id),
  );

  company.put('~/item-tags/:id', ({ companyId, params: { id }, body }) => {
    const fields = parse(labelFields, body);
    const labels = listLabels(db, companyId);
    const before = labels.find((label) => label.id === id);
    if (!before) throw notFound('This label');
    refuseSameName(fields.name, labels, before.name);
    db.update('itemLabels', fields, { id });
    return ok;
  });
};

const listLabels = (db: Database, companyId: string) =>
  db.all<{ id: string; name: string; bgColor: string }>(
    'SELECT id, name, bgColor FROM itemLabels WHERE companyId = ? ORDER BY rowid',
    [companyId],
  );

export const addLabel = (db: Database, companyId: string, fields: z.output<typeof labelFields>): string => {
  const id = newId();
  db.insert('itemLabels', { id, companyId, ...fields });
  return id;
};
