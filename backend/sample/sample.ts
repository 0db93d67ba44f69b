import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Database } from '../database';
import { financialYear } from '../financialYear';
import { newCode } from '../ids';
import { writeDurably } from '../durableFiles';
import { type Business, businesses } from '../reference/businesses';
import { readChart } from '../reports/chart';
import { findGroupId } from '../resources/accountGroups';
import { addAccount } from '../resources/accounts';
import { addBankAccount, bankAccountFields } from '../resources/bankAccounts';
import { addBranch, branchFields } from '../resources/branches';
import { addAttribute, addValue, valueFields } from '../resources/itemAttributes';
import { addItemGroup, itemGroupFields } from '../resources/itemGroups';
import { addLabel } from '../resources/itemLabels';
import { addItem, itemFields } from '../resources/items';
import { addParty, newParty } from '../resources/parties';
import { registerCompany, registrationFields } from '../resources/registration';
import { saveDiscount } from '../resources/salesDiscounts';
import { addUser, introduceUser } from '../resources/signIn';
import type { Backend } from '../routes';
import { type NewShare, shareWith } from '../sharing/shares';
import { parse } from '../validation';
import { type SampleCompany, sampleCompanies } from './companies';
import { drawPicture } from './pictures';
import { playSeason } from './season';
import { addSampleVouchers } from './vouchers';

const PHONE = '9999900000';

type Place = Pick<Backend, 'db' | 'dataDir'>;

const noteIn = (dataDir: string) => join(dataDir, 'sample-sign-in.txt');

/** Gives an empty data folder a user with two companies to look around in. */
export const prepareSample = ({ db, dataDir }: Place): void =>
  db.transaction(() => {
    if (db.get('SELECT id FROM users')) return;
    const password = newCode(8).toLowerCase();
    const user = addUser(db, PHONE);
    introduceUser(db, user.id, 'Asha Mehta', '');
    for (const company of sampleCompanies) addCompany({ db, dataDir }, user.id, password, company);
    // Written before the transaction commits. If this fails, no companies are left behind whose password nobody knows.
    writeDurably(noteIn(dataDir), `Sample companies: sign in with ${PHONE}, company password ${password}\n`);
  });

/** The sign-in details that the backend prints at every start. The database has only the hash of the password. */
export const readSignInNote = (dataDir: string): string =>
  existsSync(noteIn(dataDir)) ? readFileSync(noteIn(dataDir), 'utf8').trim() : '';

const find = (name: string): Business => businesses.find((business) => business.name === name)!;

/** Added to the accounts that every company starts with. */
const furtherAccounts = [
  ['Capital', 'capital-account'],
  ['Rent', 'indirect-expenses'],
  ['Salaries', 'indirect-expenses'],
  ['Electricity', 'indirect-expenses'],
] as const;

const addCompany = (place: Place, userId: string, password: string, sample: SampleCompany) => {
  const { db } = place;
  const { industry, name, gstin, ...address } = find(sample.name);
  const { companyId, branchId } = registerCompany(
    db,
    userId,
    parse(registrationFields, {
      password,
      companyData: { name, industry, pancard: panOf(gstin) },
      branchData: { ...address, gstin, name: 'Primary Location', country: 'India' },
      logoImage: drawPicture(place, sample.logo, 'logo'),
    }),
  );
  addBranch(
    db,
    companyId,
    parse(branchFields, { ...sample.otherBranch, gstBusinessType: 'regular', country: 'India' }),
  );
  addBankAccount(db, companyId, parse(bankAccountFields, { accountName: name, ...sample.bank }));
  addSampleItems(place, companyId, branchId, sample);
  addSampleParties(db, companyId, sample);
  // The owner's capital has paid for the stock and what else the company starts with.
  const capital = -readChart(db, { companyId, ...financialYear() }).openingBalanceDiff;
  for (const [account, path] of furtherAccounts) {
    addAccount(db, companyId, {
      name: account,
      aliasName: '',
      accountGroupId: findGroupId(db, companyId, path),
      description: '',
      isDefault: false,
      isDebit: path === 'indirect-expenses',
      balance: account === 'Capital' ? capital : 0,
      balanceDate: financialYear().startDate,
    });
  }
  addSampleVouchers(db, companyId, userId, playSeason(sample));
  shareWithFirstCustomer(db, companyId);
};

/** Gives the first customer something to read in the party app. */
const shareWithFirstCustomer = (db: Database, companyId: string) => {
  const { accountId, ...contact } = db.get<{ accountId: string; name: string; phone: string }>(
    `SELECT a.id AS accountId, c.name, c.phone
     FROM parties p JOIN accounts a ON a.partyId = p.id JOIN contacts c ON c.id = p.primaryContactId
     WHERE p.companyId = ? ORDER BY c.phone`,
    [companyId],
  )!;
  const recipient = { id: '', email: '', ...contact };
  const vouchers = db.all<{ id: string }>(
    `SELECT v.id FROM postings t JOIN vouchers v ON v.id = t.voucherId
     WHERE t.accountId = ? AND v.type IN ('sales', 'receipt') ORDER BY v.issueDate DESC LIMIT 4`,
    [accountId],
  );
  const shares = vouchers.reverse().map(({ id }): NewShare => ({ companyId, contentType: 'Voucher', voucherId: id }));
  shareWith(db, [{ companyId, contentType: 'PartyStatement', accountId }, ...shares], [recipient]);
};

/** The PAN is the ten characters after the state code of a GSTIN. */
const panOf = (gstin: string) => gstin.slice(2, 12);

const addSampleParties = (db: Database, companyId: string, sample: SampleCompany) => {
  const parties = [
    ...sample.customers.map(({ owes, paysAfter, ...party }) => ({
      ...party,
      relationType: 'customer',
      balance: owes ?? 0,
      creditDays: Math.ceil(paysAfter / 15) * 15,
    })),
    ...sample.suppliers.map(({ isOwed, isPaidAfter, ...party }) => ({
      ...party,
      relationType: 'vendor',
      balance: isOwed ?? 0,
      creditDays: isPaidAfter,
    })),
    { ...sample.transporter, relationType: 'transporter', balance: 0, creditDays: 0 },
  ];
  parties.forEach(({ name, owner, relationType, balance, creditDays, ...party }, index) => {
    const business = find(name);
    const id = addParty(
      db,
      companyId,
      parse(newParty, {
        businessData: { ...business, pancard: panOf(business.gstin), relationType, country: 'India', creditDays },
        accountData: { balance, balanceDate: financialYear().startDate, isDebit: relationType === 'customer' },
        primaryContactData: { name: owner, phone: String(9000010001 + index) },
      }),
    );
    const terms = 'terms' in party ? party.terms : {};
    for (const [code, discountValue] of Object.entries(terms ?? {})) {
      const { id: itemgroupId } = db.get<{ id: string }>('SELECT id FROM itemGroups WHERE companyId = ? AND code = ?', [
        companyId,
        code,
      ])!;
      saveDiscount(db, id, { id: '', itemgroupId, discountValue, discountUnit: '%', useWholesalePrice: true });
    }
  });
};

/** No markups, no rounding, and a rate code that is the price itself. */
const plainPrices = {
  wholesaleMarkupBase: 'unitPurchasePrice',
  wholesaleMarkup: 0,
  retailMarkupBase: 'unitSellWholeSalePrice',
  retailMarkup: 0,
  roundOff: [{ startValue: 0, endValue: '∞', precisionMultiplier: 0, roundOffMethod: 'round-round' }],
  rateCode: {
    wsp1: '*',
    wspAccumulator1: 1,
    wsp2: '+',
    wspAccumulator2: 0,
    rsp1: '*',
    rspAccumulator1: 1,
    rsp2: '+',
    rspAccumulator2: 0,
    separator: '/',
  },
};

const addSampleItems = (place: Place, companyId: string, branchId: string, sample: SampleCompany) => {
  const { db } = place;
  const { attribute, groups } = sample;
  const labels = sample.labels.map(({ groups: codes, ...label }) => ({ codes, id: addLabel(db, companyId, label) }));
  const attributeId = addAttribute(db, companyId, attribute);
  for (const { items, unit, drawing, ...group } of groups) {
    const itemGroupId = addItemGroup(
      db,
      companyId,
      parse(itemGroupFields, {
        ...group,
        ...plainPrices,
        itemAttributeConfig: { attributeOrder: [attributeId] },
      }),
    );
    for (const [name, code, colour, purchase, wholesale, retail, stock] of items) {
      addItem(
        db,
        companyId,
        parse(itemFields, {
          name: `${group.name} ${name}`,
          itemCode: `${group.code}-${code}`,
          itemGroupId,
          isBasicType: true,
          unit,
          unitPurchasePrice: purchase,
          unitSellWholeSalePrice: wholesale,
          unitSellRetailPrice: retail,
          exclusiveOfTax: true,
          tags: labels.filter(({ codes }) => codes.split(' ').includes(group.code)),
          images: [drawPicture(place, drawing, `${group.name} ${name}`, colour)],
          attributeConfig: [attributeId],
          itemAttributes: [addValue(db, attributeId, parse(valueFields, { name, code }))],
          openingStock: [
            {
              refBranchId: branchId,
              refBranchName: 'Primary Location',
              qty: stock,
              unitPrice: purchase,
              qtyPrice: stock * purchase,
            },
          ],
        }),
      );
    }
  }
};
