import { AppStrings } from '@/resources/AppStrings';
import { present } from '@/services/refusal';
import { companyTask } from '@/services/task';
import type { ShareStatus } from '@/sharing/types';
import { itemsApi } from './itemsApi';
import type { ItemShareRequest } from './types';

interface SharingRequest<Contact extends object> {
  /** The contact, or "public" for a catalogue that everyone with its link can see. */
  userId: string;
  data: ItemShareRequest;
  contactData?: Contact;
  /** Hears of the new catalogue, else of the contact. */
  onSuccess?: (shared: ShareStatus | Contact) => void;
  onFailure?: (message: string) => void;
  /** The same for callers that wait for several catalogues, one a branch. */
  resolve?: (shared: (ShareStatus & { branchId?: string }) | Contact) => void;
  reject?: (message: string) => void;
}

export const requestItemSharing = <Contact extends object>({
  userId,
  data,
  contactData = {} as Contact,
  onSuccess,
  onFailure,
  resolve,
  reject,
}: SharingRequest<Contact>): Promise<void> =>
  companyTask({
    ask: async (companyId) => present(await itemsApi.shareItems({ companyId, userId, data })),
    done: (share) => {
      const isPublic = userId === AppStrings.public;
      onSuccess?.(isPublic ? share : contactData);
      resolve?.(isPublic ? { ...share, branchId: data.iBranchId } : contactData);
    },
    failed: (message) => {
      onFailure?.(message);
      reject?.(message);
    },
  });
