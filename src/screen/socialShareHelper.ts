import { copyToClipboard } from '@/platform/clipboard';
import { readPicture } from '@/platform/readPicture';
import {
  openShareSheet,
  type SharedText,
  type ShareOutcome,
  shareOnWhatsApp,
  sharesPictures,
} from '@/platform/shareText';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { fileActions } from '@/services/fileActions';
import { fileSystemService } from '@/services/fileSystemService';
import { requestStoragePermission } from '@/services/permissions';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import type { SharedItem } from '@/services/shares';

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

/** Indian numbers are kept without their country. */
const recipientOf = (number: string): string => (number && number.length <= 10 ? `91${number}` : number);

const share = async (text: SharedText, defaultType: string, recipient: string): Promise<ShareOutcome> => {
  if (defaultType === AppStrings.whatsapp) return shareOnWhatsApp(text, recipient);
  return openSheet(text);
};

const openSheet = async (text: SharedText): Promise<ShareOutcome> => {
  const outcome = await openShareSheet(text);
  if (outcome.isCopied) showMessageInView(AppStrings.messageCopied);
  return outcome;
};

const NO_PERMISSION = 'Please allow to share items';

/** What the user is told of a failed share: nothing if they have closed the list of apps themselves. */
export const explainShareFailure = (failure: unknown): string | undefined => {
  const { name = '', message = '' } = failure instanceof Error ? failure : {};
  if (name === 'AbortError' || /did not share|cancel/i.test(message)) return undefined;
  return message === NO_PERMISSION ? message : ErrorTexts.somethingWentWrong;
};

/** For `catch` behind every way of sharing. */
export const tellShareFailure =
  (tell: (text: string) => void) =>
  (failure: unknown): void => {
    const text = explainShareFailure(failure);
    if (text) tell(text);
  };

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
      const pictures = sharesPictures && first?.thumbnail ? [await pictureOf(first)] : [];
      hideLoader?.();
      const recipient = recipientOf(number).replace('+', '');
      return { ...(await share({ ...content(message), pictures }, defaultType, recipient)), number };
    } catch (failure) {
      hideLoader?.();
      onFailure?.();
      throw failure;
    }
  },

  itemDownload: async ({
    item: { modelId, name, thumbnail = '' },
    resolve,
    reject,
  }: {
    item: SharedItem;
    resolve: (picture: { name: string; img: string }) => void;
    reject: (failure: unknown) => void;
  }): Promise<void> => {
    try {
      const saveToPath = await fileSystemService.getFileStoragePath(`item_${modelId}`);
      await fileActions.download({ fileData: { url: thumbnail, saveToPath, fileType: 'image/jpeg' } });
      resolve({ name, img: await readPicture(saveToPath) });
    } catch (failure) {
      reject(failure);
    }
  },

  /** The list of apps, for a text with a subject of its own. */
  openSheet,

  copyToClipboard,
};

const pictureOf = async (item: SharedItem): Promise<string> => {
  await new Promise<void>((allowed, refused) => {
    void requestStoragePermission({
      cbSuccess: allowed,
      cbFailure: () => refused(new Error(NO_PERMISSION)),
    });
  });
  const { img } = await new Promise<{ img: string }>((resolve, reject) => {
    void socialShareHelper.itemDownload({ item, resolve, reject });
  });
  return `data:image/jpeg;base64,${img}`;
};
