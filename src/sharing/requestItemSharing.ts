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
  /** Id of the contact, or "public" for a catalogue that everyone with the link can see. */
  userId: string;
  data: ItemShareRequest;
  /** Only for a new catalogue: `createOnce` needs this object to recognise a catalogue that is sent again. */
  form?: object;
  contactData?: Contact;
  /** Receives the new catalogue, or the contact with whom the items were shared. */
  onSuccess?: (shared: ShareStatus | Contact) => void;
  onFailure?: (message: string) => void;
  /**
   * The same as `onSuccess` and `onFailure`, for callers that create one catalogue per branch and wait for all of them.
   */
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
    // Drops the message that came with the catalogue, as it contains the old name.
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
      // Only catalogues have a form, which the user may change before trying again. Sharing with a contact takes one
      // tap.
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
