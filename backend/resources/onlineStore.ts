import { z } from 'zod';

import { invalid } from '../errors';
import { ok, type Resource } from '../routes';
import { parse, requiredText } from '../validation';

const storeFields = z.object({
  name: requiredText('Shop name', 60).refine(
    // The name is a segment of the store's URL.
    (name) => !/[\s/\\?#%]/.test(name),
    'The shop name can hold letters, digits and "-" only',
  ),
});

/** A store is open to buyers once it has a name and is switched on. */
export const onlineStore: Resource = ({ company }, { db }) => {
  company.put('~/update-e-shop', ({ companyId, body }) => {
    const { name } = parse(storeFields, body);
    if (db.get('SELECT id FROM companies WHERE storeName = ? AND id <> ?', [name, companyId])) {
      throw invalid('This shop name is already taken');
    }
    db.update('companies', { storeName: name, storeOpen: true }, { id: companyId });
    return ok;
  });

  const turn = (path: string, storeOpen: boolean) =>
    company.put(path, ({ companyId }) => {
      db.update('companies', { storeOpen }, { id: companyId });
      return ok;
    });
  turn('~/e-shop/enable', true);
  turn('~/e-shop/disable', false);
};
