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
import { UserFacingError } from '@/utils/UserFacingError';
import { toMobileNumber } from '@/utils/mobileNumber';

interface ShareRequest {
  /** The recipient. Without a number, the user chooses one. */
  number?: string;
  /** "whatsapp" opens WhatsApp, anything else opens the list of apps. */
  defaultType?: string;
  sharingData?: { message?: string };
  voucherDetails?: object;
}

interface ItemShareRequest extends Omit<ShareRequest, 'sharingData' | 'voucherDetails'> {
  sharingData?: { message?: string; filterData?: SharedItem[] | object };
  /** Called when the picture has been downloaded, or sharing has failed. */
  hideLoader?: () => void;
  onFailure?: () => void;
}

type SocialShareResult = ShareOutcome & { number?: string };

const content = (message = ''): SharedText => ({
  title: AppStrings.pavora,
  message,
  subject: `Share information from ${AppStrings.pavora}`,
});

/** Only the digits, including the country code, which Indian numbers are stored without. */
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

/** The text about a failed share. Undefined if the user has closed the list of apps themselves. */
export const explainShareFailure = (failure: unknown): string | undefined => {
  const { name = '', message = '' } = failure instanceof Error ? failure : {};
  if (name === 'AbortError' || /did not share|cancel/i.test(message)) return undefined;
  return failure instanceof UserFacingError ? message : ErrorTexts.somethingWentWrong;
};

/** Returns the `catch` handler for calls that share something. */
export const tellShareFailure =
  (tell: (text: string) => void) =>
  (failure: unknown): void => {
    const text = explainShareFailure(failure);
    if (text) tell(text);
  };

const itemDownload = async ({ modelId, thumbnail }: SharedItem): Promise<string | undefined> =>
  thumbnail ? fetchPicture(thumbnail, `item_${modelId}.jpg`) : undefined;

/** Shares texts, links and pictures in the ways that the device offers. Callers have to report failures. */
export const socialShareHelper = {
  /** Shares a link to a voucher, a statement or the store, or any other text. */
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

  /** Shares a link to items, with the picture of the first one. */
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
      // The user has stopped waiting, and WhatsApp must not open over what they are doing now.
      if (waiting.aborted) throw new Error('Cancelled by the user');
      hideLoader?.();
      return { ...(await share({ ...content(message), picture }, defaultType, recipientOf(number))), number };
    } catch (failure) {
      hideLoader?.();
      onFailure?.();
      throw failure;
    }
  },

  /** Opens the list of apps, for a text with its own subject. */
  openSheet,

  copyToClipboard,
};
