import type { SharedItem, ShareStatus } from '@/services/shares';

/** What the company and one contact, or a group, have sent each other. */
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

/** A share of one item or of one voucher. */
export interface ConversationMessage extends Omit<ShareStatus, 'filterData'> {
  channelId: string;
  text?: string;
  filterData?: SharedItem;
}
