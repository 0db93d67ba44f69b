import { z } from 'zod';

import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { newId, newInstant } from '../ids';
import { readPage } from '../paging';
import type { CompanyCall, Resource } from '../routes';
import { listSharedItems, putIntoShare, toCatalogue } from '../sharing/catalogues';
import type { Recipient } from '../sharing/fields';
import { addShare, findShare, shareWith, toShare } from '../sharing/shares';
import { chosen, parse, text } from '../validation';
import { findVoucher } from '../vouchers/readVoucher';

const ids = chosen(z.coerce.number().int(), 'items', 100, 'Please choose an item');
const messageFields = z.object({
  type: z.preprocess((type) => String(type).toUpperCase(), z.enum(['ITEM', 'VOUCHER'])),
  // Either a list of items, which are shared as a catalogue, or the id of a single item or voucher.
  id: z.union([ids, z.coerce.string()], 'Please choose an item'),
  text: text('Message', 2000),
});

interface MessageRow {
  id: string;
  conversationId: string;
  userId: string;
  shareId: string;
  contentType: 'ITEM' | 'VOUCHER';
  modelId: string;
  text: string;
  createdAt: string;
  updatedAt: string;
}

/** Messages from the company to its contacts. Each one shares an item or a voucher. */
export const conversations: Resource = ({ company }, { db }) => {
  const toMessage = (origin: string, { conversationId, userId, shareId, contentType, ...row }: MessageRow) => {
    const share = findShare(db, shareId);
    return {
      ...toShare(origin, share),
      ...row,
      contentType,
      channelId: conversationId,
      fromIUserId: userId,
      identificationCode: share.recipientPhoneKey ?? '',
      identificationType: 'phone',
      businessId: findPartyOf(db, conversationId),
      filterData:
        contentType === 'ITEM'
          ? listSharedItems(db, shareId).find(({ modelId }) => String(modelId) === row.modelId)
          : { modelId: share.voucherId, name: share.voucherNo, thumbnail: '' },
    };
  };

  company.get('~/conversation-channels/:id', ({ companyId, params: { id }, query, origin }) => {
    const { conversationId } = findConversation(db, companyId, id);
    if (!conversationId) return [];
    const { data } = readPage<MessageRow>(
      db,
      query.page || '1',
      'SELECT * FROM messages WHERE conversationId = :conversationId ORDER BY createdAt',
      { conversationId },
    );
    return data.map((row) => toMessage(origin, row));
  });

  const send = ({ companyId, userId, params, body }: CompanyCall): string => {
    const { type, id: chosen, text } = parse(messageFields, body);
    const { contact, conversationId = startConversation(db, companyId, contact.id) } = findConversation(
      db,
      companyId,
      params.id,
    );
    const say = (shareId: string, modelId: string | number): string => {
      const id = newId();
      const createdAt = newInstant();
      const message = { conversationId, userId, shareId, contentType: type, modelId: String(modelId), text };
      db.insert('messages', { id, ...message, createdAt, updatedAt: createdAt });
      return id;
    };
    const shareItems = (items: number[]): string => {
      const id = addShare(
        db,
        { companyId, contentType: 'Catalogue', settings: JSON.stringify(shownToContacts) },
        contact,
      );
      putIntoShare(db, companyId, id, items);
      return id;
    };

    if (Array.isArray(chosen)) {
      if (type !== 'ITEM') throw invalid('Please choose an item');
      const shareId = shareItems(chosen);
      for (const item of chosen) say(shareId, item);
      return shareId;
    }
    const shareId =
      type === 'ITEM'
        ? shareItems([parse(z.coerce.number('Please choose an item').int(), chosen)])
        : shareWith(
            db,
            [{ companyId, contentType: 'Voucher', voucherId: findVoucher(db, companyId, chosen).id }],
            [contact],
          )[0];
    return say(shareId, chosen);
  };

  company.create('~/conversation-channels/:id', send, ({ origin }, id) => {
    const message = db.get<MessageRow>('SELECT * FROM messages WHERE id = ?', [id]);
    return message ? toMessage(origin, message) : toCatalogue(db, origin, findShare(db, id));
  });
};

const shownToContacts = {
  unitSellWholeSalePrice: false,
  unitSellRetailPrice: true,
  variantView: false,
  comments: true,
  rateCode: false,
};

/** `id` may be that of the conversation or of the contact. */
const findConversation = (db: Database, companyId: string, id: string) => {
  const row = db.get<Recipient & { conversationId: string | null }>(
    `SELECT c.id, c.name, c.phone, c.email, t.id AS conversationId
     FROM contacts c LEFT JOIN conversations t ON t.contactId = c.id
     WHERE c.companyId = ? AND ? IN (c.id, t.id)`,
    [companyId, id],
  );
  if (!row) throw notFound('This contact');
  const { conversationId, ...contact } = row;
  return { contact, conversationId: conversationId ?? undefined };
};

const startConversation = (db: Database, companyId: string, contactId: string): string => {
  const id = newId();
  db.insert('conversations', { id, companyId, contactId, createdAt: newInstant() });
  return id;
};

const findPartyOf = (db: Database, conversationId: string): string =>
  db.get<{ partyId: string }>(
    `SELECT p.partyId FROM conversations t JOIN partyContacts p ON p.contactId = t.contactId WHERE t.id = ?
     ORDER BY p.rowid`,
    [conversationId],
  )?.partyId ?? '';
