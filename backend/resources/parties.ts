import { z } from 'zod';

import { isSameName } from '../../src/utils/names';
import type { Database, Row } from '../database';
import { notFound } from '../errors';
import { newId } from '../ids';
import { toRupees } from '../money';
import { readPage } from '../paging';
import { matchesPartySearch, partySearch } from '../partySearch';
import { type Placed, toPlace } from '../places';
import type { Resource } from '../routes';
import { bestFirst } from '../search';
import { choice, date, flag, location, money, number, parse, requiredText, stateName, text } from '../validation';
import { findGroupId } from './accountGroups';
import { addAccount } from './accounts';
import { listBankAccounts } from './bankAccounts';
import { gstBusinessTypes } from './branches';
import { contactFields, linkContact, listPartyContacts } from './contacts';
import { addPicture, listPictures, pictureFields } from './pictures';
import { listSalesDiscounts } from './salesDiscounts';

const relationType = choice('Party type', ['customer', 'vendor', 'transporter', 'sales_person']);

export const newParty = z.object({
  businessData: z.object({
    name: requiredText('Party name', 100),
    aliasName: text('Alias name', 100),
    relationType,
    // Empty until the billing details have been saved.
    gstBusinessType: choice('GST business type', ['', ...gstBusinessTypes]),
    gstin: text('GSTIN', 15),
    pancard: text('PAN', 10),
    industry: text('Industry', 100),
    address: text('Address', 500),
    city: text('City', 100),
    state: stateName,
    country: text('Country', 100),
    pincode: text('Pincode', 10),
    geoLoc: location,
    creditDays: number('Credit days').refine(Number.isSafeInteger, 'Credit days have to be a whole number'),
  }),
  accountData: z.object({
    balance: money('Opening balance'),
    balanceDate: date('Date of the opening balance'),
    isDebit: flag,
  }),
  primaryContactData: contactFields,
  logoImage: pictureFields.nullish(),
});

interface PartyRow extends Placed {
  id: string;
  companyId: string;
  name: string;
}

interface AccountRow extends Row {
  balance: number;
  isDebit: number;
}

interface ShippingRow extends Placed {
  id: string;
  partyId: string;
}

const selectParties = `
  SELECT p.*, a.id AS refAccountId, a.name AS refAccountName, g.name AS refAccountGroup, g.path AS refPath
  FROM parties p JOIN accounts a ON a.partyId = p.id JOIN accountGroups g ON g.id = a.groupId
  WHERE p.companyId = :companyId`;

export const parties: Resource = ({ company }, { db }) => {
  company.get('~/businesses/page/:page', ({ companyId, params, query: { relationType = '', searchText = '' } }) => {
    // Searches and sorts only ids. Whole parties are read afterwards, for this page alone.
    const { data, totalPages } = readPage<{ id: string }>(
      db,
      params.page,
      `SELECT p.id FROM parties p WHERE p.companyId = :companyId AND (:relationType = '' OR p.relationType = :relationType)
         AND ${matchesPartySearch('p', 'p.id')}
       ORDER BY ${bestFirst(searchText, 'p.name', 'p.aliasName')}p.name COLLATE NOCASE, p.rowid`,
      { companyId, relationType, ...partySearch(searchText) },
    );
    return { data: data.map(({ id }) => readParty(db, companyId, id)), totalPages };
  });

  company.get('~/businesses/:id', ({ companyId, params: { id } }) => readParty(db, companyId, id));

  company.get('~/party-profile/:id', ({ companyId, params: { id } }) => {
    const party = readParty(db, companyId, id);
    const logoImage = listPictures(db, 'party', id).at(-1);
    const { balance, isDebit, ...account } = db.get<AccountRow>(
      'SELECT name, balance, balanceDate, isDebit FROM accounts WHERE partyId = ?',
      [id],
    )!;
    return {
      ...party,
      ...(logoImage && { logoImage }),
      account: { ...account, balance: toRupees(balance), isDebit: Boolean(isDebit) },
      team: listPartyContacts(db, id),
    };
  });

  company.create(
    '~/business-profile',
    ({ companyId, body }) => addParty(db, companyId, parse(newParty, body)),
    (_, id) => ({ id }),
  );
};

const readParty = (db: Database, companyId: string, id: string) => {
  const row = db.get<PartyRow>(`${selectParties} AND p.id = :id`, { companyId, id });
  if (!row) throw notFound('This party');
  return toParty(db, row);
};

/**
 * Lists return whole parties too, because the app fills vouchers from a list row, including discounts and addresses.
 */
const toParty = (db: Database, { companyId, ...row }: PartyRow) => ({
  ...toPlace(row),
  _id: row.id,
  _lowerCaseName: row.name.toLowerCase(),
  iCompanyId: companyId,
  bankDetails: listBankAccounts(db, companyId, row.id),
  shipping: listShippingAddresses(db, row.id),
  salesDiscounts: listSalesDiscounts(db, row.id),
  transporterIds: db.all('SELECT transporterId AS id, name FROM transporters WHERE partyId = ? ORDER BY rowid', [
    row.id,
  ]),
});

export const listShippingAddresses = (db: Database, partyId: string) =>
  db
    .all<ShippingRow>('SELECT * FROM shippingAddresses WHERE partyId = ? ORDER BY rowid', [partyId])
    .map(({ partyId: _, ...address }) => toPlace(address));

/** The account group of a party: customers owe the company, and the company owes all others. */
export const groupOf = (relationType: string) =>
  relationType === 'customer' ? 'current-assets/sundry-debtors' : 'current-liabilities/sundry-creditors';

/** Someone who was paid before becoming a party already has an account, which the new party takes over. */
const findAccountWithoutParty = (db: Database, companyId: string, name: string) =>
  db
    .all<{ id: string; name: string }>(
      `SELECT a.id, a.name FROM accounts a JOIN accountGroups g ON g.id = a.groupId
       WHERE a.companyId = ? AND a.partyId IS NULL AND g.type IN ('sundry-debtors', 'sundry-creditors')`,
      [companyId],
    )
    .find((account) => isSameName(account.name, name));

/** Creates the party, its ledger account with the opening balance, and its first contact. Returns the party's id. */
export const addParty = (db: Database, companyId: string, party: z.output<typeof newParty>): string => {
  const id = newId();
  const { geoLoc, ...business } = party.businessData;
  const createdAt = new Date().toISOString();
  const { count } = db.get<{ count: number }>('SELECT count(*) AS count FROM parties WHERE companyId = ?', [
    companyId,
  ])!;
  db.insert('parties', {
    id,
    companyId,
    ...business,
    ...geoLoc,
    code: `P-${count + 1}`,
    createdAt,
    updatedAt: createdAt,
  });
  const { accountData } = party;
  const { name, aliasName } = business;
  const groupId = findGroupId(db, companyId, groupOf(business.relationType));
  const existingAccount = findAccountWithoutParty(db, companyId, name);
  if (existingAccount) {
    const opening = accountData.balance ? accountData : {};
    db.update('accounts', { partyId: id, groupId, name, aliasName, ...opening }, { id: existingAccount.id });
  } else {
    const account = { ...accountData, partyId: id, name, aliasName, description: '', isDefault: false };
    addAccount(db, companyId, { accountGroupId: groupId, ...account });
  }
  linkContact(db, companyId, id, party.primaryContactData);
  if (party.logoImage) addPicture(db, { companyId, ownerType: 'party', ownerId: id }, party.logoImage);
  return id;
};
