import { identity } from 'es-toolkit';
import { z } from 'zod';

import { issueToken } from '../auth';
import type { Database } from '../database';
import { newId, newToken } from '../ids';
import { hashPassword, hashPasswordAtOnce } from '../passwords';
import type { Resource } from '../routes';
import { flag, parse, requiredText, text } from '../validation';
import { addDefaultGroups } from './accountGroups';
import { addDefaultAccounts } from './accounts';
import { addBankAccount, bankAccountFields } from './bankAccounts';
import { addBranch, branchFields, updateBranch } from './branches';
import { addAttribute } from './itemAttributes';
import { addMember, password } from './memberships';
import { addPicture, pictureFields } from './pictures';

export const registrationFields = z.object({
  password,
  companyData: z.object({
    pancard: text('PAN', 10),
    name: requiredText('Company name', 100),
    industry: text('Industry', 100),
    legalType: text('Legal type', 100),
  }),
  branchData: branchFields,
  bankAccount: bankAccountFields.nullish(),
  skipSimilarCompanyCheck: flag,
  logoImage: pictureFields.nullish(),
});

type Registration = z.output<typeof registrationFields>;

export const registration: Resource = ({ user }, { db }) => {
  // The reply contains a company token. Tokens cannot be read again later, so a repeated request gets a new one.
  user.post('/i-users/:userId/companies/register', {
    prepare: async ({ userId, tokenHash, body, idempotency }) => {
      const request = parse(registrationFields, body);
      const passwordHash = await hashPassword(request.password);
      return () => {
        const { companyData, branchData, skipSimilarCompanyCheck } = request;
        let similarCompanies: object[] = [];
        const made = idempotency.once(() => {
          if (!skipSimilarCompanyCheck) similarCompanies = findSimilarCompanies(db, companyData.name);
          return similarCompanies.length ? undefined : registerCompany(db, userId, request, passwordHash);
        }, identity);
        if (!made) return { similarCompanies };
        const { companyId, branchId } = made;
        // If the reply was lost, the user may edit the form before sending it again. A repeated request saves these
        // edits.
        db.update('companies', { ...companyData, printName: companyData.name }, { id: companyId });
        updateBranch(db, companyId, branchId, branchData);
        db.update('memberships', { passwordHash }, { userId, companyId });
        return {
          accessToken: {
            id: issueToken(db, { kind: 'company', userId, companyId, signIn: tokenHash }),
            iCompanyId: companyId,
          },
          createdCompany: { id: companyId, primaryBranchId: branchId, name: companyData.name },
          createdBranch: { id: branchId, address: branchData.address },
        };
      };
    },
  });
};

/** Creates everything that a company needs for its first voucher. */
export const registerCompany = (
  db: Database,
  userId: string,
  request: Registration,
  passwordHash = hashPasswordAtOnce(request.password),
) => {
  const companyId = newId();
  const { companyData, branchData, bankAccount, logoImage } = request;
  db.insert('companies', {
    id: companyId,
    ...companyData,
    printName: companyData.name,
    searchKey: newToken(),
    createdAt: new Date().toISOString(),
  });
  const branchId = addBranch(db, companyId, branchData);
  db.update('companies', { primaryBranchId: branchId }, { id: companyId });
  addMember(db, { userId, companyId, status: 'active', passwordHash });
  addDefaultGroups(db, companyId);
  addDefaultAccounts(db, companyId);
  addAttribute(db, companyId, 'Type');
  // The registration form always sends a bank account, and always an empty one.
  if (bankAccount?.accountNumber) addBankAccount(db, companyId, bankAccount);
  if (logoImage) addPicture(db, { companyId, ownerType: 'company', ownerId: companyId }, logoImage);
  return { companyId, branchId };
};

/** Companies whose names differ only in case, blanks, punctuation or how the legal form is written. */
const findSimilarCompanies = (db: Database, name: string) => {
  const wanted = essence(name);
  return db
    .all<{ id: string; name: string }>(
      `SELECT c.id, c.name, b.gstin, b.address FROM companies c JOIN branches b ON b.id = c.primaryBranchId
       ORDER BY c.createdAt, c.rowid`,
    )
    .filter((company) => essence(company.name) === wanted);
};

const essence = (name: string) =>
  name
    .toLowerCase()
    .replace(/\b(private|pvt|limited|ltd|llp|and)\b/g, '')
    .replace(/[^\p{L}\p{M}\p{N}]/gu, '');
