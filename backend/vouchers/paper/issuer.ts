import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { listBankAccounts } from '../../resources/bankAccounts';
import { listPictures } from '../../resources/pictures';
import type { Backend } from '../../routes';
import { gstinOf, type Issuer, type Voucher } from './wording';

type IssuerRow = Omit<Issuer, 'logo' | 'invoice' | 'bankAccount'> & { companyId: string };

/**
 * Reads the company's details for the letterhead. If the branch has moved to another state since the voucher was
 * written, its former address is used.
 */
export const readIssuer = (
  { db, dataDir }: Pick<Backend, 'db' | 'dataDir'>,
  { iBranchId, branch, branchGSTBusinessType, refVoucherId }: Voucher,
): Issuer => {
  const places = db.all<IssuerRow>(
    `SELECT c.id AS companyId, coalesce(nullif(c.printName, ''), c.name) AS name, c.pancard, a.address, a.city, a.state, a.pincode, a.gstin
     FROM branches b JOIN companies c ON c.id = b.companyId JOIN (
       SELECT 0 AS isFormer, id AS branchId, state, address, city, pincode, gstin FROM branches
       UNION ALL SELECT 1, branchId, state, address, city, pincode, gstin FROM formerAddresses
     ) a ON a.branchId = b.id
     WHERE b.id = ? ORDER BY a.isFormer`,
    [iBranchId],
  );
  const issuer = places.find(({ state }) => state === branch.state) ?? places[0];
  const logo = listPictures(db, 'company', issuer.companyId).at(-1);
  // Logos on other servers are not fetched, because printing has to work without a network too.
  const [, fileName] = /^\/files\/([0-9a-f]+)$/.exec(logo?.url ?? '') ?? [];
  const file = fileName && join(dataDir, 'files', fileName);
  return {
    ...issuer,
    gstin: gstinOf(issuer.gstin, branchGSTBusinessType),
    logo: file && existsSync(file) ? readFileSync(file) : undefined,
    // Suppliers only know their own number, not the one that the purchase has here. Sales may have such a number too.
    invoice: db.get<NonNullable<Issuer['invoice']>>(
      `SELECT iif(own <> '', own, voucherNo) AS number, iif(own <> '' AND ownDate <> '', ownDate, issueDate) AS date
       FROM (SELECT voucherNo, issueDate, iif(type = 'purchase', record ->> '$.supplierInvoiceNo', '') AS own,
         record ->> '$.supplierInvoiceDate' AS ownDate FROM vouchers WHERE id = ?)`,
      [refVoucherId],
    ),
    bankAccount: listBankAccounts(db, issuer.companyId)[0],
  };
};
