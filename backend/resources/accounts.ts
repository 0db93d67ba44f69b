import { identity, pick } from 'es-toolkit';
import { z } from 'zod';

import { isSameName } from '../../src/utils/names';
import { readReplaced } from '../changes';
import type { Database, Row } from '../database';
import { invalid, notFound } from '../errors';
import { financialYear } from '../financialYear';
import { newId } from '../ids';
import { readOpening, voucherFilter } from '../ledger';
import { inRupees, toPaise, toRupees } from '../money';
import { requireOwnRecords } from '../ownership';
import { readPage } from '../paging';
import { matchesPartySearch, partySearch } from '../partySearch';
import type { Resource } from '../routes';
import { bestFirst } from '../search';
import { date, flag, money, parse, refuseSameName, requiredText, text } from '../validation';
import { ALL_IN_PROGRESS, everyType } from '../voucherTypes';
import { type DefaultGroupPath, findGroupId } from './accountGroups';

const newAccount = z.object({
  name: requiredText('Account name', 100),
  aliasName: text('Alias name', 100),
  accountGroupId: requiredText('Account group'),
  isDebit: flag,
  isDefault: flag,
  description: text('Description', 1000),
  balance: money('Opening balance'),
  balanceDate: date('Date of the opening balance'),
});

type NewAccount = z.output<typeof newAccount> & { partyId?: string; role?: 'gst' };

interface AccountRow extends Row {
  name: string;
  id: string;
  accountGroupId: string;
  accountGroupName: string;
  isDefault: number;
  isDebit: number;
  balance: number;
  /** JSON list of two numbers: the account's total debits and total credits. */
  sums: string;
  business: string | null;
}

/** The accounts of a new company, so that every type of voucher can be booked from the start. */
const defaultAccounts: { name: string; path: DefaultGroupPath; role?: 'gst' }[] = [
  { name: 'Sales Account', path: 'direct-revenues/sales-accounts' },
  { name: 'Sales Challan Account', path: 'direct-revenues/sales-challan' },
  { name: 'Sales Estimation Account', path: 'direct-revenues/sales-estimation' },
  { name: 'Purchase Account', path: 'direct-expenses/purchases-accounts' },
  { name: 'Purchase Challan Account', path: 'direct-expenses/purchase-challan' },
  { name: 'Purchase Estimation Account', path: 'direct-expenses/purchases-estimation' },
  { name: 'Bank Account', path: 'current-assets/bank-accounts' },
  // The app looks for this name when it suggests the account of a receipt.
  { name: 'Cash', path: 'current-assets/cash-in-hand' },
  { name: 'Other Charges', path: 'indirect-expenses' },
  { name: 'GST', path: 'current-liabilities/duties-and-taxes', role: 'gst' },
];

const selectAccounts = `
  SELECT a.id, a.companyId AS iCompanyId, a.name, a.aliasName, a.groupId AS accountGroupId, g.name AS accountGroupName,
    g.path, a.isDefault, a.isDebit, a.balance, a.balanceDate, a.description, coalesce(a.partyId, '') AS businessId,
    CASE WHEN p.id IS NOT NULL THEN json_object('name', p.name, 'aliasName', p.aliasName, 'address', p.address,
      'city', p.city, 'state', p.state, 'pincode', p.pincode, 'gstBusinessType', p.gstBusinessType,
      'relationType', p.relationType) END AS business,
    (SELECT json_array(total(debit), total(credit)) FROM accountSums WHERE accountId = a.id AND +countsAs IN ${everyType})
      AS sums
  FROM accounts a JOIN accountGroups g ON g.id = a.groupId LEFT JOIN parties p ON p.id = a.partyId
  WHERE a.companyId = :companyId`;
const ofType = 'AND a.groupId = (SELECT id FROM accountGroups WHERE companyId = :companyId AND type = :type)';
const order = 'a.isDefault DESC, a.name COLLATE NOCASE, a.rowid';

export const accounts: Resource = ({ company }, { db }) => {
  const list = (condition: string, parameters: Row) =>
    db.all<AccountRow>(`${selectAccounts} ${condition} ORDER BY ${order}`, parameters).map(toAccount);

  const read = (companyId: string, id: string) => list('AND a.id = :id', { companyId, id })[0];

  company.get('~/accounts', ({ companyId }) => list('', { companyId }));

  company.get('~/accounts/:type', ({ companyId, params: { type } }) => list(ofType, { companyId, type }));

  company.get('~/accounts/page/:page', ({ companyId, params: { page }, query: { searchText = '' } }) => {
    // Searches and sorts only ids. Whole accounts are read afterwards, for this page alone.
    const query = `SELECT a.id FROM accounts a WHERE a.companyId = :companyId AND ${matchesPartySearch('a', 'a.partyId')}
      ORDER BY ${bestFirst(searchText, 'a.name', 'a.aliasName')}${order}`;
    const parameters = { companyId, ...partySearch(searchText) };
    const { data, totalPages } = readPage<{ id: string }>(db, page, query, parameters);
    return { data: data.map(({ id }) => read(companyId, id)), totalPages };
  });

  // Companies start with accounts such as "Cash", and the app has no form to correct an account. So users add an account
  // once more to enter or correct its opening balance.
  company.post('~/accounts', ({ companyId, body, idempotency }) => {
    const account = parse(newAccount, body);
    // The form for a voucher sends no `replaces`. It only creates accounts, and `addAccount` refuses a name that exists.
    const isForVoucher = !('replaces' in Object(body));
    const others = isForVoucher ? [] : list('AND a.partyId IS NULL', { companyId });
    // Older versions took "Men's Wear" and "Men’s Wear" for two accounts, so an equal name comes first.
    const known =
      others.find(({ name }) => name === account.name) ?? others.find(({ name }) => isSameName(name, account.name));
    // If the old and the new balance are both 0, there is nothing to correct, and `addAccount` refuses the name.
    const saved = idempotency.once(
      (): string | { corrected: string } =>
        known && (known.balance || account.balance) ? { corrected: known.id } : addAccount(db, companyId, account),
      identity,
    );
    // If the reply was lost, the user may edit the form before sending it again. A repeated request saves these edits.
    const isNew = typeof saved === 'string';
    const stored = read(companyId, isNew ? saved : saved.corrected);
    const { id, name } = stored;
    if (isNew && (!known || known.id === id)) {
      refuseSameAccountName(db, companyId, account, name);
      // Another phone may have corrected the new account before this request was repeated.
      if (!isForVoucher) requireSeenOpening(stored, account, body);
      db.update('accounts', toColumns(db, companyId, account), { id });
    } else if (known?.id === id) {
      requireSameGroup(known, account);
      // If the account has vouchers, a balance of 0 counts too: the user may have entered today's balance by mistake.
      if (known.balance || isUsed(known)) requireSeenOpening(known, account, body);
      const opening = pick(toColumns(db, companyId, account), ['groupId', 'balance', 'isDebit', 'balanceDate']);
      db.update('accounts', opening, { id });
    } else {
      // The form now names another account, and the balance would be in both.
      throw invalid(`${name} already has the balance that you entered before. Enter the right one for ${name} first`);
    }
    return read(companyId, id);
  });

  company.get('~/accounts/:accountId/balance', ({ companyId, params: { accountId } }) => ({
    currentBalance: readBalance(db, companyId, accountId),
  }));
};

const toAccount = ({ business, sums, ...row }: AccountRow) => {
  const [debitAmount, creditAmount] = JSON.parse(sums).map(toRupees);
  return {
    ...row,
    isDefault: Boolean(row.isDefault),
    isDebit: Boolean(row.isDebit),
    balance: toRupees(row.balance),
    debitAmount,
    creditAmount,
    ...(business && { business: JSON.parse(business) }),
  };
};

/**
 * Reports identify accounts by name, so names have to be unique. Only parties may share a name, because lists also show
 * where they are. Says where to enter the opening balance, unless it is 0, as for most accounts that vouchers need.
 */
export const refuseSameAccountName = (
  db: Database,
  companyId: string,
  { name, partyId, balance }: { name: string; partyId?: string; balance?: number },
  formerName?: string,
): void => {
  if (isSameName(name, formerName)) return;
  const others = db.all<{ name: string; partyId: string | null }>(
    `SELECT name, partyId FROM accounts WHERE companyId = ? ${partyId ? 'AND partyId IS NULL' : ''}`,
    [companyId],
  );
  const party = others.find((other) => other.partyId && isSameName(other.name, name));
  if (party && balance) {
    throw invalid(
      `${party.name} is there already as a party. Enter the opening balance in its profile, or choose another name for a new account`,
    );
  }
  refuseSameName(name, others);
  // Many owners name their till after its group. But vouchers use "Cash", and the balance would be missing there.
  if (!partyId && name.replace(/[\s-]/g, '').toLowerCase() === 'cashinhand') {
    const advice = balance ? 'Enter the opening balance under that name' : 'Please choose that account';
    throw invalid(`${name} is there already as "Cash". ${advice}`);
  }
};

type Account = ReturnType<typeof toAccount>;

const isUsed = ({ debitAmount, creditAmount }: Account): boolean => Boolean(debitAmount || creditAmount);

/**
 * Refuses to move an account to another group. Only an unused account moves, to the group under which the same balance is
 * entered once more, because some owners first put their bank account under "Current Liabilities". Another balance may
 * belong to another account, such as a loan from the same bank.
 */
const requireSameGroup = (known: Account, { accountGroupId, balance }: NewAccount): void => {
  const canMove = toPaise(known.balance) === balance && !known.isDefault && !isUsed(known);
  if (known.accountGroupId === accountGroupId || canMove) return;
  throw invalid(
    `${known.name} is there already, under ${known.accountGroupName}. Choose that group to enter its balance, or another name for a new account`,
  );
};

/** Refuses to replace an opening balance that the user has not been told about. */
const requireSeenOpening = (known: Account, account: NewAccount, body: unknown): void => {
  const { name, balance, isDebit } = known;
  const stored = openingText({ balance: toPaise(balance), isDebit });
  const entered = openingText(account);
  const replaced = readReplaced(body, (fields) => ({
    balance: openingText(parse(newAccount.pick({ balance: true, isDebit: true }), { isDebit, ...fields })),
  }));
  if ([entered, ...replaced('balance')].includes(stored)) return;
  throw invalid(
    `${name} is there already. Its opening balance is ${stored}. Press ADD again to replace it with ${entered}`,
    { stored: { balance, isDebit } },
  );
};

/** An opening balance with its side, because the form may propose the wrong one, for example for an overdraft. */
const openingText = ({ balance, isDebit }: Pick<NewAccount, 'balance' | 'isDebit'>): string =>
  `${inRupees(balance)} ${isDebit ? 'Dr' : 'Cr'}`;

export const addAccount = (db: Database, companyId: string, account: NewAccount): string => {
  refuseSameAccountName(db, companyId, account);
  const id = newId();
  db.insert('accounts', { id, companyId, ...toColumns(db, companyId, account), createdAt: new Date().toISOString() });
  return id;
};

const toColumns = (db: Database, companyId: string, { accountGroupId, ...account }: NewAccount) => {
  requireOwnRecords(db, companyId, 'accountGroups', [accountGroupId], 'Please choose an account group');
  return { groupId: accountGroupId, ...account };
};

export const addDefaultAccounts = (db: Database, companyId: string): void => {
  for (const { path, ...account } of defaultAccounts) {
    addAccount(db, companyId, {
      ...account,
      accountGroupId: findGroupId(db, companyId, path),
      aliasName: account.name,
      description: '',
      isDefault: true,
      isDebit: true,
      balance: 0,
      balanceDate: financialYear().startDate,
    });
  }
};

/** Current balance in rupees, negative for a credit. Counts estimations and challans, as the reports do. */
export const readBalance = (db: Database, companyId: string, accountId: string): number => {
  const account = db.get<{ net: number }>(
    `SELECT (SELECT coalesce(sum(debit - credit), 0) FROM accountSums WHERE accountId = a.id AND countsAs IN ${everyType})
       AS net
     FROM accounts a WHERE id = ? AND companyId = ?`,
    [accountId, companyId],
  );
  if (!account) throw notFound('This account');
  const counted = voucherFilter({ include: ALL_IN_PROGRESS });
  return toRupees(readOpening(db, accountId, counted, financialYear()) + account.net);
};
