import { Linking } from 'react-native';
import RNShare, { type ShareSingleOptions } from 'react-native-share';
import { UserFacingError } from '@/utils/UserFacingError';
import { fetchToCache } from './fetchFile';
import { isAndroid } from './isAndroid';
import type { SharedText, ShareOutcome } from './shareTextTypes';

export type { SharedText, ShareOutcome } from './shareTextTypes';

/** Downloads a picture that is to be shared with a text. Returns nothing in a browser, which shares only the text. */
export const fetchPicture: (address: string, name: string) => Promise<string | undefined> = fetchToCache;

/** Opens the phone's share sheet. Fails if the user closes it. */
export const openShareSheet = async ({ picture, ...text }: SharedText): Promise<ShareOutcome> =>
  RNShare.open({ ...text, url: picture, failOnCancel: true });

/**
 * WhatsApp Business comes first, because owners of both apps use it for customers. `app.config.ts` declares both to
 * Android.
 */
const editions = [
  { id: 'com.whatsapp.w4b', social: RNShare.Social.WHATSAPPBUSINESS },
  { id: 'com.whatsapp', social: RNShare.Social.WHATSAPP },
];

const noWhatsApp = () => new UserFacingError('WhatsApp is not installed');

/** Only Android can send a picture with the text, and the app has to name the edition of WhatsApp. */
const sendWithPicture = async ({ picture, ...text }: SharedText, number: string): Promise<ShareOutcome> => {
  for (const { id, social } of editions) {
    const { isInstalled } = await RNShare.isPackageInstalled(id);
    // The package supports `whatsAppNumber`, but its types lack it.
    const options = { ...text, social, url: picture, ...(number && { whatsAppNumber: number }) } as ShareSingleOptions;
    if (isInstalled) return RNShare.shareSingle(options);
  }
  throw noWhatsApp();
};

/** Opens WhatsApp with the text already typed. Without a number, the user chooses the chat there. */
export const shareOnWhatsApp = async (text: SharedText, number: string): Promise<ShareOutcome> => {
  if (text.picture && isAndroid()) return sendWithPicture(text, number);
  const chat = number && `phone=${number}&`;
  await Linking.openURL(`whatsapp://send?${chat}text=${encodeURIComponent(text.message)}`).catch(() => {
    throw noWhatsApp();
  });
  return { success: true };
};
