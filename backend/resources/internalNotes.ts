import { z } from 'zod';

import { readReplaced, requireSeen } from '../changes';
import { notFound } from '../errors';
import { newId, newInstant } from '../ids';
import { requireRecord } from '../ownership';
import { readPage } from '../paging';
import { ok, type Resource } from '../routes';
import { parse, requiredText } from '../validation';

const note = z.object({ comment: requiredText('Note', 5000) });
const newNote = note.extend({ conversationRefId: requiredText('Party') });

/** Notes about a party that only the company's own team can read. */
export const internalNotes: Resource = ({ company }, { db }) => {
  company.get('~/internal-note/:partyId/page/:page', ({ companyId, params: { partyId, page } }) =>
    readPage(
      db,
      page,
      `SELECT id, comment, partyId AS conversationRefId, 'Business' AS conversationRefModelName, userId AS iUserId,
         createdAt, updatedAt
       FROM internalNotes WHERE companyId = :companyId AND partyId = :partyId ORDER BY createdAt DESC, rowid DESC`,
      { companyId, partyId },
    ),
  );

  company.create(
    '~/internal-note',
    ({ companyId, userId, body }) => {
      const { comment, conversationRefId: partyId } = parse(newNote, body);
      requireRecord(db, companyId, 'parties', partyId);
      const [id, createdAt] = [newId(), newInstant()];
      db.insert('internalNotes', { id, companyId, partyId, userId, comment, createdAt, updatedAt: createdAt });
      return id;
    },
    (_, id) => db.get('SELECT id FROM internalNotes WHERE id = ?', [id]),
  );

  company.put('~/internal-notes/:id', ({ companyId, params: { id }, body }) => {
    const changes = parse(note, body);
    const stored = db.get<typeof changes>('SELECT comment FROM internalNotes WHERE id = ? AND companyId = ?', [
      id,
      companyId,
    ]);
    if (!stored) throw notFound('This note');
    const replaced = readReplaced(body, (fields) => parse(note, fields));
    requireSeen(replaced, stored, changes, { comment: 'This note' });
    db.update('internalNotes', { ...changes, updatedAt: new Date().toISOString() }, { id });
    return ok;
  });

  company.delete('~/internal-notes/:id', ({ companyId, params: { id } }) => {
    if (!db.run('DELETE FROM internalNotes WHERE id = ? AND companyId = ?', [id, companyId])) {
      throw notFound('This note');
    }
    return ok;
  });
};
