import { Linking } from 'react-native';
import RNShare, { type ShareSingleOptions } from 'react-native-share';
import { Failure } from '@/utils/Failure';
import { fetchToPassOn } from './fetchFile';
import { isAndroid } from './isAndroid';
import type { SharedText, ShareOutcome } from './shareTextTypes';

export type { SharedText, ShareOutcome } from './shareTextTypes';

/** Brings a picture that is to go along with a text; nothing where none can. */
export const fetchPicture: (address: string, name: string) => Promise<string | undefined> = fetchToPassOn;

/** The phone's own list of apps that take a text. Fails when the user closes it. */
export const openShareSheet = async ({ picture, ...text }: SharedText): Promise<ShareOutcome> =>
  RNShare.open({ ...text, url: picture, failOnCancel: true });

/** Whoever has both editions writes to customers with the one for shops. `app.config.ts` names them to Android. */
const editions = [
  { id: 'com.whatsapp.w4b', social: RNShare.Social.WHATSAPPBUSINESS },
  { id: 'com.whatsapp', social: RNShare.Social.WHATSAPP },
];

const noWhatsApp = () => new Failure('WhatsApp is not installed');

/** Only Android takes a text with a picture, and from an app that names the edition. */
const sendWithPicture = async ({ picture, ...text }: SharedText, number: string): Promise<ShareOutcome> => {
  for (const { id, social } of editions) {
    const { isInstalled } = await RNShare.isPackageInstalled(id);
    // The package knows the number but does not declare it.
    const options = { ...text, social, url: picture, ...(number && { whatsAppNumber: number }) } as ShareSingleOptions;
    if (isInstalled) return RNShare.shareSingle(options);
  }
  throw noWhatsApp();
};

/** Opens WhatsApp with the text written; without a number the user chooses the chat there. */
export const shareOnWhatsApp = async (text: SharedText, number: string): Promise<ShareOutcome> => {
  if (text.picture && isAndroid()) return sendWithPicture(text, number);
  const chat = number && `phone=${number}&`;
  await Linking.openURL(`whatsapp://send?${chat}text=${encodeURIComponent(text.message)}`).catch(() => {
    throw noWhatsApp();
  });
  return { success: true };
};
