import { extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import type { ShareStatus } from '@/services/shares';

export const notificationApi = {
  getNotificationsForCompany: (companyId: string, partyId: string): Promise<ShareStatus[]> =>
    userAuthFetch.get(path`/contacts/i-companies/${companyId}/parties/${partyId}/share-statuses`).then(extractData),
};
