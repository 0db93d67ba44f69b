import type { Resource } from '../routes';

const APPLICATION_ID = 'PAVORALOCAL';

export const itemSearch: Resource = ({ company }, { db }) => {
  /** The key finds items of its own company only. */
  company.get('~/algolia-api-key', ({ companyId }) => ({
    applicationId: APPLICATION_ID,
    apiKey: db.get<{ searchKey: string }>('SELECT searchKey FROM companies WHERE id = ?', [companyId])!.searchKey,
  }));
};
