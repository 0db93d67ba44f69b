import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import type { constructConversationPayload } from '@/vouchers/model/payloads/constructConversationPayload';
import type { CatalogueSettings } from '@/services/shares';
import type { Conversation, ConversationMessage } from './types';

export type ConversationPayload = ReturnType<typeof constructConversationPayload>;

interface InConversation<Data> {
  companyId: string;
  /** Id of a conversation, of its contact, or of a catalogue. */
  conversationId: string;
  data: Data;
}

export const conversationApi = {
  getConversations: (companyId: string): Promise<Conversation[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/conversation-channels`).then(extractData),
  getConversationForId: ({
    companyId,
    conversationId,
    page,
  }: {
    companyId: string;
    conversationId: string;
    page: number;
  }): Promise<ConversationMessage[]> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/conversation-channels/${conversationId}?page=${page}`)
      .then(extractData),
  sendConversationMessage: ({
    companyId,
    conversationId,
    data,
  }: InConversation<ConversationPayload>): Promise<ConversationMessage> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/conversation-channels/${conversationId}`, data)
      .then(extractData),
  updateCatalogSettings: ({
    companyId,
    conversationId,
    data,
  }: InConversation<{ settings: CatalogueSettings }>): Promise<unknown> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/conversation-channels/${conversationId}`, data)
      .then(extractData),
};
