import { UserFacingError } from '@/utils/UserFacingError';
import { AppStrings } from '@/resources/AppStrings';

interface ConversationMessage {
  /** What the conversation is about: "ITEM" or "VOUCHER". */
  contentType: string;
  id: string | number;
  text?: string;
}

export const constructConversationPayload = ({ contentType, id, text }: ConversationMessage) => {
  if (!contentType || !id) throw new UserFacingError(AppStrings.errInvalidData);
  return { type: contentType, id, text };
};
