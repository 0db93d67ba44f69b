import type { Resource } from '../routes';

export const itemCollections: Resource = ({ company }, { db }) => {
  company.get('~/item-collections', ({ companyId }) =>
    db.all('SELECT id, name FROM itemCollections WHERE companyId = ? ORDER BY name COLLATE NOCASE', [companyId]),
  );
};
