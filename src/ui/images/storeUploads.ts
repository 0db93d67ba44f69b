import { type AlertButtons, showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { type FileToUpload, type StoredFile, storeFile } from '@/services/fileActions';
import { createResetCheck } from '@/services/resets';

/** Asks the user whether to upload the missing files again. */
export const confirmRetry = (missing: number, all: number): Promise<boolean> =>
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
 * Uploads the files from `pickUploads` in parallel, and offers to retry those that failed. The result keeps their
 * order, so that the pages of a bill are not mixed up.
 */
export const storeUploads = async (
  files: readonly FileToUpload[],
  isWanted: () => boolean = () => true,
): Promise<StoredFile[]> => {
  const isSameCompany = createResetCheck('company');
  const stored = new Map<FileToUpload, StoredFile>();
  const store = async (file: FileToUpload) => {
    const one = await storeFile(file).catch(() => undefined);
    if (one) stored.set(file, one);
  };
  // A file without a type could not be read, and a retry would not change that.
  const missing = () => files.filter((file) => file.type && !stored.has(file));
  do await Promise.all(missing().map(store));
  while (missing().length > 0 && isSameCompany() && isWanted() && (await confirmRetry(missing().length, files.length)));
  return files.flatMap((file) => stored.get(file) ?? []);
};
