import { type AlertButtons, showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { type FileToUpload, type StoredFile, storeFile } from '@/services/fileActions';
import { sinceLastReset } from '@/services/resets';

/** Whether what has not arrived is to be sent again. */
export const askAgain = (missing: number, all: number): Promise<boolean> =>
  new Promise((answer) => {
    const giveUp = () => answer(false);
    const buttons: AlertButtons = [
      { text: AppStrings.cancel, onPress: giveUp },
      { text: 'Try again', onPress: () => answer(true) },
    ];
    const text = all > 1 ? `${missing} of ${all} could not be uploaded` : '';
    showAlert(ErrorTexts.imageUploadFailure, text, buttons, giveUp);
  });

/**
 * Uploads what `pickUploads` has brought, all at the same time, and offers to try again what the line has lost. The pages
 * of a bill come back in their order, whichever arrived first.
 */
export const storeUploads = async (
  files: readonly FileToUpload[],
  isWanted: () => boolean = () => true,
): Promise<StoredFile[]> => {
  const isSameCompany = sinceLastReset('company');
  const stored = new Map<FileToUpload, StoredFile>();
  const store = async (file: FileToUpload) => {
    const one = await storeFile(file).catch(() => undefined);
    if (one) stored.set(file, one);
  };
  // What has no type could not be read, and never will be.
  const missing = () => files.filter((file) => file.type && !stored.has(file));
  do await Promise.all(missing().map(store));
  while (missing().length > 0 && isSameCompany() && isWanted() && (await askAgain(missing().length, files.length)));
  return files.flatMap((file) => stored.get(file) ?? []);
};
