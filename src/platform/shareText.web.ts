import { Failure } from '@/utils/Failure';
import { copyToClipboard } from './clipboard';
import type { SharedText, ShareOutcome } from './shareTextTypes';

export type { SharedText, ShareOutcome } from './shareTextTypes';

export const fetchPicture = async (_address: string, _name: string): Promise<string | undefined> => undefined;

export const openShareSheet = async ({ title, message }: SharedText): Promise<ShareOutcome> => {
  // Most browsers on a desk have no list of apps.
  if (!('share' in navigator)) {
    copyToClipboard(message);
    return { success: true, isCopied: true };
  }
  await navigator.share({ title, text: message });
  return { success: true };
};

/** No result comes back from the other page: that it opens counts as sent. */
export const shareOnWhatsApp = async ({ message }: SharedText, number: string): Promise<ShareOutcome> => {
  const chat = window.open(`https://wa.me/${number}?text=${encodeURIComponent(message)}`, '_blank');
  // Browsers open nothing for whoever has waited too long since the tap. By now nothing has to be waited for.
  if (!chat) throw new Failure('Your browser has kept WhatsApp closed. Please try again');
  chat.opener = null;
  return { success: true };
};
