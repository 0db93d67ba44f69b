import { AppStrings } from '@/resources/AppStrings';
import { createOnce } from '@/services/createOnce';
import { requireValue } from '@/services/refusal';
import { companyTask, type Outcome } from '@/services/task';
import type { ShareStatus } from '@/services/shares';
import { itemsApi } from '@/items/itemsApi';
import type { ItemShareRequest } from '@/items/types';
import { shareApi } from './shareApi';
import { conversationApi } from './conversations/conversationApi';

interface SharingRequest<Contact extends object> {
  /** The contact, or "public" for a catalogue that everyone with its link can see. */
  userId: string;
  data: ItemShareRequest;
  /** Identifies a new catalogue to `createOnce`. */
  form?: object;
  contactData?: Contact;
  /** Receives the new catalogue, or the contact with whom the items were shared. */
  onSuccess?: (shared: ShareStatus | Contact) => void;
  onFailure?: (message: string) => void;
  /** Like `onSuccess`, for callers that wait for several catalogues, one for each branch. */
  resolve?: (shared: (ShareStatus & { branchId?: string }) | Contact) => void;
  reject?: (message: string) => void;
}

const shareCatalogue = createOnce({
  create: itemsApi.shareItems,
  correct: async (catalogue, { companyId, data: { name, settings } }) => {
    if (name) await shareApi.renameCatalog(companyId, catalogue.id, { name });
    if (settings) {
      await conversationApi.updateCatalogSettings({ companyId, conversationId: catalogue.id, data: { settings } });
    }
    // Its message contains the old name.
    return { ...catalogue, message: undefined };
  },
});

export const requestItemSharing = <Contact extends object>({
  userId,
  data,
  form,
  contactData = {} as Contact,
  onSuccess,
  onFailure,
  resolve,
  reject,
}: SharingRequest<Contact>): Promise<Outcome> =>
  companyTask({
    ask: async (companyId) => {
      const request = { companyId, userId, data };
      // Sharing with a contact takes one tap: there is no form to change before it is sent again.
      return requireValue(await (form ? shareCatalogue(request, form) : itemsApi.shareItems(request)));
    },
    done: (shared) => {
      const isPublic = userId === AppStrings.public;
      onSuccess?.(isPublic ? shared : contactData);
      resolve?.(isPublic ? { ...shared, branchId: data.iBranchId } : contactData);
    },
    failed: (message) => {
      onFailure?.(message);
      reject?.(message);
    },
  });
