import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { Conversation, ConversationMessage } from './types';

interface ConversationState {
  conversations: Conversation[];
  /** The messages of the conversation that is open. */
  chatConversations: ConversationMessage[];
}

declare module '@/services/state' {
  interface AppState {
    conversationReducer: ConversationState;
  }
  interface ActionPayloads extends PayloadsOf<typeof conversationReducer> {}
}

const initialState: ConversationState = { conversations: [], chatConversations: [] };

const { conversation } = ActionTypes;

export const conversationReducer = tableReducer(initialState, {
  [conversation.GET_CONVERSATIONS]: (state, conversations: Conversation[]) => {
    state.conversations = conversations;
  },
  [conversation.GET_CHAT_CONVERSATIONS_FOR_ID]: (state, page: ConversationMessage[]) => {
    state.chatConversations = page;
  },
  [conversation.ADD_NEW_MESSAGE_IN_CHAT_CONVERSATIONS]: (state, message: ConversationMessage) => {
    state.chatConversations.push(message);
  },
  [conversation.CLEAR_CHAT_CONVERSATIONS]: (state) => {
    state.chatConversations = [];
  },
});
