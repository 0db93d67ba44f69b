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
  /** The recipient's phone number. If it is missing, the user chooses a recipient. */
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

/** The digits of a phone number with its country code. Indian numbers are stored without one, so 91 is added. */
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

/** The message for a failed share. Undefined if the user has only closed the list of apps. */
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

/** Shares texts, links and pictures through WhatsApp or the device's list of apps. Callers have to report failures. */
export const socialShareHelper = {
  /** Shares a text, such as a link to a voucher, a statement or the store. */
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

  /** Opens the device's list of apps, for callers that set the subject of the text themselves. */
  openSheet,

  copyToClipboard,
};
