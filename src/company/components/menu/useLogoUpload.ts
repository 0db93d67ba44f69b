import { type RefObject, useState } from 'react';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import type { FileToUpload } from '@/services/fileActions';
import type { Callbacks } from '@/services/task';
import type { TopMessageBar } from '@/ui/feedback/TopMessageBar';
import { pickUploads } from '@/ui/images/pickUploads';

const SHOW_MESSAGE_AFTER_MS = 200;

export type UploadLogo = (upload: Callbacks & { data: FileToUpload }) => void;

/** Lets the user take or choose a picture and makes it the company's logo. */
export const useLogoUpload = (messageBar: RefObject<TopMessageBar | null>, uploadCompanyImage: UploadLogo) => {
  const [isLogoUploading, setIsLogoUploading] = useState(false);
  const show = (message: string) => messageBar.current?.showMessageBar(message || ErrorTexts.somethingWentWrong);

  const changeLogo = async (source: string) => {
    const picked = await pickUploads(source).catch((failure: unknown) => show(checkForErrors(failure)));
    if (!picked?.length) return;

    setIsLogoUploading(true);
    const messageTimer = setTimeout(() => show('Uploading Company Image...'), SHOW_MESSAGE_AFTER_MS);
    const end = (message: string) => {
      clearTimeout(messageTimer);
      setIsLogoUploading(false);
      show(message);
    };
    uploadCompanyImage({
      data: picked[0],
      onSuccess: () => end('Company image Updated Successfully'),
      onFailure: end,
    });
  };

  return { isLogoUploading, changeLogo };
};
