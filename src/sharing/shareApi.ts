import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';

export interface CatalogueItems {
  type: 'item';
  id: number[];
}

export const shareApi = {
  /** Items that the catalogue has already stay as they are. */
  addCatalogItems: (companyId: string, catalogId: string, data: CatalogueItems): Promise<unknown> =>
    companyAuthFetch.post(path`/i-companies/${companyId}/shared-items/${catalogId}/add`, data).then(extractData),
};
