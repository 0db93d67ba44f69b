import { z } from 'zod';

import type { Database } from '../database';
import { notFound } from '../errors';
import { newId } from '../ids';
import { ok, type Resource } from '../routes';
import { parse, requiredText, text } from '../validation';

export const pictureFields = z.object({
  name: text('Name of the picture', 200),
  url: requiredText('Address of the picture', 2000),
  fileType: text('Type of the picture', 100),
});

interface Owner {
  companyId: string;
  ownerType: 'company' | 'party' | 'contact' | 'item';
  ownerId: string | number;
}

interface Picture extends z.output<typeof pictureFields> {
  id: string;
}

/** Changes and deletes pictures by their id, whatever they belong to. */
export const pictures: Resource = ({ company }, { db }) => {
  company.put('~/images/:id', ({ companyId, params: { id }, body }) => {
    if (!db.update('pictures', parse(pictureFields, body), { id, companyId })) throw notFound('This picture');
    return ok;
  });

  company.delete('~/images/:id', ({ companyId, params: { id } }) => {
    if (!db.run('DELETE FROM pictures WHERE id = ? AND companyId = ?', [id, companyId])) throw notFound('This picture');
    return ok;
  });
};

/** Returns the id of the new picture. Companies, parties and contacts show only their newest one. */
export const addPicture = (db: Database, owner: Owner, picture: z.output<typeof pictureFields>): string => {
  const id = newId();
  const ownerId = String(owner.ownerId);
  db.insert('pictures', { id, ...owner, ownerId, ...picture, createdAt: new Date().toISOString() });
  return id;
};

/** The pictures of an owner, the oldest first. */
export const listPictures = (db: Database, ownerType: Owner['ownerType'], ownerId: Owner['ownerId']) =>
  db.all<Picture>('SELECT id, url, fileType, name FROM pictures WHERE ownerType = ? AND ownerId = ? ORDER BY rowid', [
    ownerType,
    String(ownerId),
  ]);
