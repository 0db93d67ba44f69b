import { omitBy } from 'es-toolkit';
import { z } from 'zod';

import type { GstBillingDetails, PartyShippingAddress } from '../../src/parties/types';
import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { newId } from '../ids';
import { requireOwnRecords, requireRecord } from '../ownership';
import { ok, type Resource } from '../routes';
import { location, parse, requiredText, stateName, text } from '../validation';
import { addPartyName } from '../vouchers/searchedTexts';
import { findGroupId } from './accountGroups';
import { refuseSameAccountName } from './accounts';
import { addBankAccount, bankAccountFields, listBankAccounts, updateBankAccount } from './bankAccounts';
import { groupOf, listShippingAddresses, newParty } from './parties';
import { addPicture, pictureFields } from './pictures';

const { businessData, accountData } = newParty.shape;

/** The app sends the party type sometimes as a label, such as "Sales Person", and sometimes as a key. */
const toRelation = (label: unknown) =>
  String(label ?? '')
    .toLowerCase()
    .replaceAll(' ', '_');

// Fields that a change leaves out stay as they are: correcting the PAN must not clear the address.

const naming = businessData
  .pick({ name: true, aliasName: true })
  .extend({ partyType: z.preprocess(toRelation, businessData.shape.relationType) })
  .partial();

const billing = businessData
  .pick({
    gstBusinessType: true,
    gstin: true,
    pancard: true,
    address: true,
    pincode: true,
    city: true,
    state: true,
    country: true,
    geoLoc: true,
  } satisfies Record<keyof GstBillingDetails, true>)
  .partial();

const creditTerms = businessData.pick({ creditDays: true });

const shippingFields = z.object({
  name: text('Shop name', 100),
  address: requiredText('Address', 500),
  pincode: text('Pincode', 10),
  city: text('City', 100),
  state: stateName,
  geoLoc: location,
} satisfies Record<Exclude<keyof PartyShippingAddress, 'id'>, z.ZodType>);

const transporterLink = z.object({ id: requiredText('Transporter'), name: requiredText('Transporter', 100) });

/** The sections of a party's profile, each saved on its own. */
export const partySections: Resource = ({ company }, { db }) => {
  const change = (companyId: string, partyId: string, changes: Parameters<Database['update']>[1]) => {
    const where = { id: partyId, companyId };
    if (!db.update('parties', { ...changes, updatedAt: new Date().toISOString() }, where)) throw notFound('This party');
  };

  const findShippingAddress = (partyId: string, id: string) =>
    listShippingAddresses(db, partyId).find((address) => address.id === id);

  company.put('~/businesses/:partyId/name', ({ companyId, params: { partyId }, body }) => {
    const { partyType: relationType, ...names } = parse(naming, body);
    if (names.name) {
      const former = db.get<{ name: string }>('SELECT name FROM accounts WHERE partyId = ?', [partyId]);
      refuseSameAccountName(db, companyId, { name: names.name, partyId }, former?.name);
    }
    change(companyId, partyId, { ...names, relationType });
    const groupId = relationType && findGroupId(db, companyId, groupOf(relationType));
    db.update('accounts', { ...names, groupId }, { partyId });
    db.update('transporters', { name: names.name }, { transporterId: partyId });
    if (names.name) addPartyName(db, partyId, names.name);
    return ok;
  });

  company.put('~/businesses/:partyId/billing-details', ({ companyId, params: { partyId }, body }) => {
    const { geoLoc, ...fields } = parse(billing, body);
    change(companyId, partyId, { ...fields, ...geoLoc });
    return omitBy({ ...fields, geoLoc }, (value) => value === undefined);
  });

  company.post('~/parties/:partyId/image', ({ companyId, params: { partyId }, body }) => {
    requireRecord(db, companyId, 'parties', partyId);
    addPicture(db, { companyId, ownerType: 'party', ownerId: partyId }, parse(pictureFields, body));
    return ok;
  });

  company.put('~/business/:partyId/update-credit-days', ({ companyId, params: { partyId }, body }) => {
    change(companyId, partyId, parse(creditTerms, body));
    return ok;
  });

  company.put('~/businesses/:partyId/opening-balance', ({ companyId, params: { partyId }, body }) => {
    requireRecord(db, companyId, 'parties', partyId);
    db.update('accounts', parse(accountData, body), { partyId });
    return ok;
  });

  company.create(
    '~/businesses/:partyId/shipping-address',
    ({ companyId, params: { partyId }, body }) => {
      requireRecord(db, companyId, 'parties', partyId);
      const { geoLoc, ...fields } = parse(shippingFields, body);
      const id = newId();
      db.insert('shippingAddresses', { id, partyId, ...fields, ...geoLoc });
      return id;
    },
    ({ params: { partyId } }, id) => findShippingAddress(partyId, id),
  );

  company.put('~/businesses/:partyId/shipping-address/:id', ({ companyId, params: { partyId, id }, body }) => {
    requireRecord(db, companyId, 'parties', partyId);
    const { geoLoc, ...fields } = parse(shippingFields.partial(), body);
    if (!db.update('shippingAddresses', { ...fields, ...geoLoc }, { id, partyId })) throw notFound('This address');
    return findShippingAddress(partyId, id)!;
  });

  company.create(
    '~/businesses/:partyId/bank-details',
    ({ companyId, params: { partyId }, body }) => {
      requireRecord(db, companyId, 'parties', partyId);
      return addBankAccount(db, companyId, parse(bankAccountFields, body), partyId);
    },
    ({ companyId, params: { partyId } }, id) =>
      listBankAccounts(db, companyId, partyId).find((account) => account.id === id),
  );

  company.put('~/businesses/:partyId/bank-details/:id', ({ companyId, params: { partyId, id }, body }) =>
    updateBankAccount(db, { id, companyId, partyId }, body),
  );

  company.put('~/businesses/:partyId/transporters', ({ companyId, params: { partyId }, body, idempotency }) => {
    requireRecord(db, companyId, 'parties', partyId);
    const { id: transporterId, name } = parse(transporterLink, body);
    requireOwnRecords(db, companyId, 'parties', [transporterId], 'Please choose the transporter again');
    if (transporterId === partyId) throw invalid('A party cannot be its own transporter');
    // If the reply to an earlier request of this form was lost, the new choice replaces the one saved then.
    db.run('DELETE FROM transporters WHERE partyId = ? AND addedWith = ?', [partyId, idempotency.key]);
    db.run(
      `INSERT INTO transporters (partyId, transporterId, name, addedWith) VALUES (?, ?, ?, ?)
       ON CONFLICT DO UPDATE SET name = excluded.name`,
      [partyId, transporterId, name, idempotency.key],
    );
    return ok;
  });

  company.get('~/businesses/:partyId/items/party-design-codes', ({ companyId, params: { partyId } }) =>
    db.all(
      `SELECT DISTINCT partyDesignCode FROM items
       WHERE companyId = ? AND partyId = ? AND partyDesignCode <> '' AND deletedAt IS NULL ORDER BY partyDesignCode`,
      [companyId, partyId],
    ),
  );
};
