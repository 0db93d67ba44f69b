import { z } from 'zod';

import type { PartyBankAccount } from '../../src/parties/types';
import type { Database } from '../database';
import { notFound } from '../errors';
import { newId } from '../ids';
import type { Resource } from '../routes';
import { parse, text } from '../validation';

export const bankAccountFields = z.object({
  accountName: text('Account name', 100),
  accountNumber: text('Account number', 40),
  bankName: text('Bank name', 100),
  branch: text('Bank branch', 100),
  ifscCode: text('IFSC code', 11),
} satisfies Record<Exclude<keyof PartyBankAccount, 'id'>, z.ZodType>);

type BankAccountFields = z.output<typeof bankAccountFields>;

export const bankAccounts: Resource = ({ company }, { db }) => {
  company.get('~/i-banks', ({ companyId }) => listBankAccounts(db, companyId));

  company.create(
    '~/i-bank',
    ({ companyId, body }) => addBankAccount(db, companyId, parse(bankAccountFields, body)),
    ({ companyId }, id) => listBankAccounts(db, companyId).find((account) => account.id === id),
  );

  company.put('~/i-banks/:id', ({ companyId, params: { id }, body }) => updateBankAccount(db, { id, companyId }, body));
};

const selectAccounts = `SELECT id, ${Object.keys(bankAccountFields.shape).join(', ')} FROM bankAccounts`;

/** Changes only the fields in the body. Returns the whole account. */
export const updateBankAccount = (
  db: Database,
  where: { id: string; companyId: string; partyId?: string },
  body: unknown,
) => {
  const changes = parse(bankAccountFields.partial(), body);
  if (!db.update('bankAccounts', changes, where)) throw notFound('This bank account');
  return db.get(`${selectAccounts} WHERE id = ?`, [where.id])!;
};

/** Without `partyId`, lists the company's own accounts. */
export const listBankAccounts = (db: Database, companyId: string, partyId: string | null = null) =>
  db.all<BankAccountFields & { id: string }>(`${selectAccounts} WHERE companyId = ? AND partyId IS ? ORDER BY rowid`, [
    companyId,
    partyId,
  ]);

export const addBankAccount = (
  db: Database,
  companyId: string,
  fields: BankAccountFields,
  partyId: string | null = null,
): string => {
  const id = newId();
  db.insert('bankAccounts', { id, companyId, partyId, ...fields });
  return id;
};
