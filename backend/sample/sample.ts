import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Database } from '../database';
import { financialYear } from '../financialYear';
import { newCode } from '../ids';
import { type Business, businesses } from '../reference/businesses';
import { findGroupId } from '../resources/accountGroups';
import { addAccount } from '../resources/accounts';
import { addBankAccount, bankAccountFields } from '../resources/bankAccounts';
import { addBranch, branchFields } from '../resources/branches';
import { addAttribute, addValue, valueFields } from '../resources/itemAttributes';
import { addItemGroup, itemGroupFields } from '../resources/itemGroups';
import { addItem, itemFields } from '../resources/items';
import { addParty, newParty } from '../resources/parties';
import { registerCompany, registrationFields } from '../resources/registration';
import { addUser, introduceUser } from '../resources/signIn';
import { parse } from '../validation';
import { type SampleCompany, sampleCompanies } from './companies';
import { stories } from './stories';
import { addSampleVouchers } from './vouchers';

const PHONE = '9999900000';

/**
 * Gives an empty data folder a user with two companies to look around in. Answers how to sign in, at every start: the
 * password is made at the first one, and the books hold only its hash.
 */
export const prepareSample = (db: Database, dataDir: string): string | undefined => {
  const note = join(dataDir, 'sample-sign-in.txt');
  db.write(() => {
    if (db.get('SELECT id FROM users')) return;
    const password = newCode(8).toLowerCase();
    const user = addUser(db, PHONE);
    introduceUser(db, user.id, 'Asha Mehta', '');
    for (const company of sampleCompanies) addCompany(db, user.id, password, company);
    // Before the books are committed: a password that nobody was told would lock the companies for good.
    writeFileSync(note, `Sample companies: sign in with ${PHONE}, company password ${password}\n`, { mode: 0o600 });
  });
  return existsSync(note) ? readFileSync(note, 'utf8').trim() : undefined;
};

const find = (name: string): Business => businesses.find((business) => business.name === name)!;

/** Besides those that every company starts with. */
const furtherAccounts = [
  ['Capital', 'capital-account'],
  ['Rent', 'indirect-expenses'],
  ['Salaries', 'indirect-expenses'],
  ['Electricity', 'indirect-expenses'],
] as const;

const addCompany = (db: Database, userId: string, password: string, sample: SampleCompany) => {
  const { industry, name, ...place } = find(sample.name);
  const { companyId, branchId } = registerCompany(
    db,
    userId,
    parse(registrationFields, {
      password,
      companyData: { name, industry },
      branchData: { ...place, name: 'Primary Location', country: 'India' },
    }),
  );
  addBranch(
    db,
    companyId,
    parse(branchFields, { ...sample.otherBranch, gstBusinessType: 'regular', country: 'India' }),
  );
  addBankAccount(db, companyId, parse(bankAccountFields, { accountName: name, ...sample.bank }));
  for (const party of sample.parties) addSampleParty(db, companyId, party);
  addSampleItems(db, companyId, branchId, sample);
  for (const [account, path] of furtherAccounts) {
    addAccount(db, companyId, {
      name: account,
      aliasName: '',
      accountGroupId: findGroupId(db, companyId, path),
      description: '',
      isDefault: false,
      isDebit: path === 'indirect-expenses',
      balance: 0,
      balanceDate: financialYear().startDate,
    });
  }
  addSampleVouchers(db, companyId, userId, stories[sample.name]);
};

const addSampleParty = (
  db: Database,
  companyId: string,
  [name, relationType, owner, phone, balance, creditDays]: SampleCompany['parties'][number],
) =>
  addParty(
    db,
    companyId,
    parse(newParty, {
      businessData: { ...find(name), relationType, country: 'India', creditDays },
      accountData: { balance, balanceDate: financialYear().startDate, isDebit: relationType === 'customer' },
      primaryContactData: { name: owner, phone },
    }),
  );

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

const addSampleItems = (db: Database, companyId: string, branchId: string, { attribute, groups }: SampleCompany) => {
  const attributeId = addAttribute(db, companyId, attribute);
  for (const { items, unit, ...group } of groups) {
    const itemGroupId = addItemGroup(
      db,
      companyId,
      parse(itemGroupFields, {
        ...group,
        ...plainPrices,
        itemAttributeConfig: { attributeOrder: [attributeId] },
      }),
    );
    for (const [name, code, purchase, wholesale, retail, stock] of items) {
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
