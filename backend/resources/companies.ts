import { z } from 'zod';

import { ok, type Resource } from '../routes';
import { parse, requiredText, text } from '../validation';
import { addPicture, pictureFields } from './pictures';

const companyChanges = z
  .object({
    name: requiredText('Company name', 100),
    printName: text('Print name', 100),
    industry: text('Industry', 100),
    pancard: text('PAN', 10),
  })
  .partial();

export const companies: Resource = ({ user, company }, { db }) => {
  user.get('/i-users/:userId/companies', ({ userId }) =>
    db
      .all<{ status: string; storeName: string | null; storeOpen: number }>(
        `SELECT c.id, c.name, c.printName, m.status, b.address, b.city, b.state, c.primaryBranchId,
           coalesce((SELECT url FROM pictures WHERE ownerType = 'company' AND ownerId = c.id
             ORDER BY rowid DESC LIMIT 1), '') AS logoUrl,
           c.industry, c.pancard, c.storeName, c.storeOpen
         FROM memberships m JOIN companies c ON c.id = m.companyId JOIN branches b ON b.id = c.primaryBranchId
         WHERE m.userId = ? ORDER BY m.createdAt, m.rowid`,
        [userId],
      )
      .map(({ storeName, storeOpen, ...listed }) => ({
        ...listed,
        // Anyone can ask to join a company. Until they are let in, they see only its name, city and state.
        ...(listed.status === 'active'
          ? storeName && { [storeOpen ? 'eShopPathName' : 'eShopPathNameDeleted']: storeName }
          : { printName: '', address: '', logoUrl: '', industry: '', pancard: '' }),
      })),
  );

  company.put('~', ({ companyId, body }) => {
    db.update('companies', parse(companyChanges, body), { id: companyId });
    return ok;
  });

  company.post('~/logo-image', ({ companyId, body }) => {
    addPicture(db, { companyId, ownerType: 'company', ownerId: companyId }, parse(pictureFields, body));
    return ok;
  });

  company.get('~/team/names', ({ companyId }) =>
    db.all(
      `SELECT u.id, u.name FROM memberships m JOIN users u ON u.id = m.userId
       WHERE m.companyId = ? AND m.status = 'active' ORDER BY u.name COLLATE NOCASE`,
      [companyId],
    ),
  );
};
