import { differenceBy } from 'es-toolkit';
import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { AppTask } from '@/services/state';
import { companyTask, type Task } from '@/services/task';
import type { CatalogueSettings } from '@/services/shares';
import { conversationApi, type ConversationPayload } from './conversationApi';
import type { ConversationMessage } from './types';

interface OutcomeCallbacks {
  onSuccess?: () => void;
  onFailure?: () => void;
}

const { conversation } = ActionTypes;

const countMessagesRequest = createRequestCounter();

/** The backend never sends an empty reply, so an empty one is treated as a failure. */
const ask = <Reply>(
  request: (companyId: string) => Promise<Reply>,
  { onSuccess, onFailure }: OutcomeCallbacks,
  take?: (reply: Reply) => void,
) =>
  companyTask({
    ask: request,
    done: (reply) => {
      if (!reply) return onFailure?.();
      take?.(reply);
      onSuccess?.();
    },
    failed: () => onFailure?.(),
  });

export const conversationActions = {
  getConversations:
    (outcome: OutcomeCallbacks): Task =>
    (dispatch) =>
      ask(conversationApi.getConversations, outcome, (payload) =>
        dispatch({ type: conversation.GET_CONVERSATIONS, payload }),
      ),

  /** Loads a page of messages and appends it. If a message is already in the list, only its new copy is kept. */
  getConversationForId:
    ({
      conversationId,
      page,
      ...outcome
    }: { conversationId: string; page: number } & OutcomeCallbacks): Task<ConversationMessage[]> =>
    (dispatch, getState) => {
      const isLatest = countMessagesRequest();
      return ask(
        (companyId) => conversationApi.getConversationForId({ companyId, conversationId, page }),
        outcome,
        (messages) => {
          if (!isLatest()) return;
          const previous = page === 1 ? [] : getState().conversationReducer.chatConversations;
          const payload = [...differenceBy(previous, messages, ({ id }) => id), ...messages];
          dispatch({ type: conversation.GET_CHAT_CONVERSATIONS_FOR_ID, payload });
        },
      );
    },

  sendConversationMessage:
    ({
      conversationId,
      data,
      ...outcome
    }: { conversationId: string; data: ConversationPayload } & OutcomeCallbacks): Task =>
    (dispatch) =>
      ask(
        (companyId) => conversationApi.sendConversationMessage({ companyId, conversationId, data }),
        outcome,
        (payload) => dispatch({ type: conversation.ADD_NEW_MESSAGE_IN_CHAT_CONVERSATIONS, payload }),
      ),

  /** Changes which item details a shared catalogue shows. */
  updateCatalogSettings:
    ({
      conversationId,
      data,
      ...outcome
    }: { conversationId: string; data: { settings: CatalogueSettings } } & OutcomeCallbacks): Task =>
    () =>
      ask((companyId) => conversationApi.updateCatalogSettings({ companyId, conversationId, data }), outcome),

  /** Also discards the reply to a request that is still running. */
  clearChatConversations: (): AppTask => (dispatch) => {
    countMessagesRequest();
    dispatch({ type: conversation.CLEAR_CHAT_CONVERSATIONS });
  },
};
