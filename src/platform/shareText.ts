import RNShare, { type ShareSingleOptions } from 'react-native-share';
import type { SharedText, ShareOutcome } from './shareTextTypes';

export type { SharedText, ShareOutcome } from './shareTextTypes';

/** Whether pictures go along. */
export const sharesPictures = true;

/** The phone's own list of apps that take a text. Fails when the user closes it. */
export const openShareSheet = async ({ pictures, ...text }: SharedText): Promise<ShareOutcome> =>
  RNShare.open({ ...text, ...(pictures?.length && { urls: pictures }), failOnCancel: true });

/** Opens WhatsApp with the text written; without a number the user chooses the chat there. */
export const shareOnWhatsApp = async ({ pictures, ...text }: SharedText, number: string): Promise<ShareOutcome> => {
  const options = {
    ...text,
    ...(pictures?.[0] && { url: pictures[0] }),
    ...(number && { whatsAppNumber: number }),
    social: RNShare.Social.WHATSAPP,
  };
  // The package knows the number but does not declare it.
  return RNShare.shareSingle(options as ShareSingleOptions);
};
