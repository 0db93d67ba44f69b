import type { SharedItem, ShareStatus } from '@/services/shares';

/** A conversation of the company with one contact or a group. */
export interface Conversation {
  id: string;
  conversationId?: string;
  name?: string;
  /** "GROUP" or "INDIVIDUAL". */
  type?: string;
  phone?: string;
  unreadCount?: number;
  lastMessage?: string;
  lastMessageAt?: string;
}

/** A message that shares one item or one voucher. */
export interface ConversationMessage extends Omit<ShareStatus, 'filterData'> {
  channelId: string;
  text?: string;
  filterData?: SharedItem;
}
