import { copyToClipboard } from '@/platform/clipboard';
import {
  fetchPicture,
  openShareSheet,
  type SharedText,
  type ShareOutcome,
  shareOnWhatsApp,
} from '@/platform/shareText';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import type { SharedItem } from '@/services/shares';
import { waitingSignal } from '@/services/waiting';
import { Failure } from '@/utils/Failure';
import { toMobileNumber } from '@/utils/mobileNumber';

interface ShareRequest {
  /** Whom the text goes to; without one the user chooses. */
  number?: string;
  /** "whatsapp" sends it there, anything else opens the list of apps. */
  defaultType?: string;
  sharingData?: { message?: string };
  voucherDetails?: object;
}

interface ItemShareRequest extends Omit<ShareRequest, 'sharingData' | 'voucherDetails'> {
  sharingData?: { message?: string; filterData?: SharedItem[] | object };
  /** Called when the picture is there, or nothing comes of it. */
  hideLoader?: () => void;
  onFailure?: () => void;
}

type SocialShareResult = ShareOutcome & { number?: string };

const content = (message = ''): SharedText => ({
  title: AppStrings.pavora,
  message,
  subject: `Share information from ${AppStrings.pavora}`,
});

/** Digits alone, with the country, without which Indian numbers are kept. */
const recipientOf = (number: string): string => {
  const digits = toMobileNumber(number).replace(/\D/g, '');
  return digits && digits.length <= 10 ? `91${digits}` : digits;
};

const share = async (text: SharedText, defaultType: string, recipient: string): Promise<ShareOutcome> => {
  if (defaultType === AppStrings.whatsapp) return shareOnWhatsApp(text, recipient);
  return openSheet(text);
};

const openSheet = async (text: SharedText): Promise<ShareOutcome> => {
  const outcome = await openShareSheet(text);
  if (outcome.isCopied) showMessageInView(AppStrings.messageCopied);
  return outcome;
};

/** What the user is told of a failed share: nothing if they have closed the list of apps themselves. */
export const explainShareFailure = (failure: unknown): string | undefined => {
  const { name = '', message = '' } = failure instanceof Error ? failure : {};
  if (name === 'AbortError' || /did not share|cancel/i.test(message)) return undefined;
  return failure instanceof Failure ? message : ErrorTexts.somethingWentWrong;
};

/** For `catch` behind every way of sharing. */
export const tellShareFailure =
  (tell: (text: string) => void) =>
  (failure: unknown): void => {
    const text = explainShareFailure(failure);
    if (text) tell(text);
  };

const itemDownload = async ({ modelId, thumbnail }: SharedItem): Promise<string | undefined> =>
  thumbnail ? fetchPicture(thumbnail, `item_${modelId}.jpg`) : undefined;

/** Hands texts, links and pictures to the device's own ways of sharing. Failures are for the caller to tell. */
export const socialShareHelper = {
  /** A link to a voucher, a statement or the store, or any other text. */
  socialShareStatementVoucher: async ({
    number = '',
    defaultType = '',
    sharingData = {},
    voucherDetails,
  }: ShareRequest): Promise<SocialShareResult> => {
    const text = content((sharingData.message ?? '') + (voucherDetails ? ' ' : ''));
    const outcome = await share(text, defaultType, recipientOf(number));
    return number ? { ...outcome, number } : outcome;
  },

  /** A link to items, with the picture of the first one. */
  shareItemOnSocialPlatform: async ({
    number = '',
    defaultType = '',
    sharingData = {},
    hideLoader,
    onFailure,
  }: ItemShareRequest): Promise<SocialShareResult> => {
    try {
      const { message, filterData } = sharingData;
      const first: SharedItem | undefined = Array.isArray(filterData) ? filterData[0] : undefined;
      const waiting = waitingSignal();
      const picture = first && (await itemDownload(first));
      // WhatsApp is not to open later on, over whatever the user is at by then.
      if (waiting.aborted) throw new Error('Cancelled by the user');
      hideLoader?.();
      return { ...(await share({ ...content(message), picture }, defaultType, recipientOf(number))), number };
    } catch (failure) {
      hideLoader?.();
      onFailure?.();
      throw failure;
    }
  },

  /** The list of apps, for a text with a subject of its own. */
  openSheet,

  copyToClipboard,
};
