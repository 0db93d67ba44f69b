import { UserFacingError } from '@/utils/UserFacingError';
import { copyToClipboard } from './clipboard';
import type { SharedText, ShareOutcome } from './shareTextTypes';

export type { SharedText, ShareOutcome } from './shareTextTypes';

export const fetchPicture = async (_address: string, _name: string): Promise<string | undefined> => undefined;

export const openShareSheet = async ({ title, message }: SharedText): Promise<ShareOutcome> => {
  // Most desktop browsers have no share sheet.
  if (!('share' in navigator)) {
    copyToClipboard(message);
    return { success: true, isCopied: true };
  }
  await navigator.share({ title, text: message });
  return { success: true };
};

/** WhatsApp's page reports no result, so the text counts as sent once the page has opened. */
export const shareOnWhatsApp = async ({ message }: SharedText, number: string): Promise<ShareOutcome> => {
  const chat = window.open(`https://wa.me/${number}?text=${encodeURIComponent(message)}`, '_blank');
  // Browsers block a new page that opens too long after the tap. Everything is loaded by now, so another tap will work.
  if (!chat) throw new UserFacingError('Your browser has kept WhatsApp closed. Please try again');
  chat.opener = null;
  return { success: true };
};
