import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { listBankAccounts } from '../../resources/bankAccounts';
import { listPictures } from '../../resources/pictures';
import type { Backend } from '../../routes';
import { gstinOf, type Voucher } from './wording';

interface IssuerRow {
  companyId: string;
  name: string;
  pancard: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  gstin: string;
}

export type Issuer = ReturnType<typeof readIssuer>;

/** The business whose letterhead a voucher bears: the company at the address of the voucher's branch. */
export const readIssuer = (
  { db, dataDir }: Pick<Backend, 'db' | 'dataDir'>,
  { iBranchId, branchGSTBusinessType, refVoucherId }: Voucher,
) => {
  const issuer = db.get<IssuerRow>(
    `SELECT c.id AS companyId, c.printName AS name, c.pancard, b.address, b.city, b.state, b.pincode, b.gstin
     FROM branches b JOIN companies c ON c.id = b.companyId WHERE b.id = ?`,
    [iBranchId],
  )!;
  const logo = listPictures(db, 'company', issuer.companyId).at(-1);
  // A picture that lies elsewhere is not fetched: a voucher has to come out without a network too.
  const [, fileName] = /^\/files\/([0-9a-f]+)$/.exec(logo?.url ?? '') ?? [];
  const file = fileName && join(dataDir, 'files', fileName);
  return {
    ...issuer,
    gstin: gstinOf(issuer.gstin, branchGSTBusinessType),
    logo: file && existsSync(file) ? readFileSync(file) : undefined,
    /** Of the invoice that a note refers to, which the law wants to see on the note. */
    invoiceDate: db.get<{ issueDate: string }>('SELECT issueDate FROM vouchers WHERE id = ?', [refVoucherId])
      ?.issueDate,
    bankAccount: listBankAccounts(db, issuer.companyId)[0],
  };
};
