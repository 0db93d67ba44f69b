import { type RefObject, useState } from 'react';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import type { FileToUpload } from '@/services/fileActions';
import type { Callbacks } from '@/services/task';
import type { TopMessageBar } from '@/ui/feedback/TopMessageBar';
import { imagePickerService } from '@/ui/images/imagePickerService';
import { getImageUploadPayload } from '@/ui/images/imageUploadHelper';

const TELL_AFTER_MS = 200;

export type UploadLogo = (upload: Callbacks & { data: FileToUpload }) => void;

/** Lets the user take or choose a picture and makes it the company's logo. */
export const useLogoUpload = (messageBar: RefObject<TopMessageBar | null>, uploadCompanyImage: UploadLogo) => {
  const [isLogoUploading, setIsLogoUploading] = useState(false);
  const show = (message: string, onShow?: () => void) =>
    messageBar.current?.showMessageBar(message || ErrorTexts.somethingWentWrong, { onShow });

  const pick = (source: string) =>
    source === AppStrings.camera
      ? imagePickerService.captureCropFromCamera({ cropping: true })
      : imagePickerService.pickCropImage({ cropping: true, multiple: false });

  const changeLogo = async (source: string) => {
    if (source === AppStrings.cancel) return;
    const picture = await pick(source).catch((failure: unknown) => {
      // A picker that was closed fails without a value: that is no error to tell.
      if (failure) show(checkForErrors(failure));
    });
    if (!picture) return;

    setIsLogoUploading(true);
    const telling = setTimeout(() => show('Uploading Company Image...'), TELL_AFTER_MS);
    const end = (message: string) => {
      clearTimeout(telling);
      show(message, () => setIsLogoUploading(false));
    };
    uploadCompanyImage({
      data: getImageUploadPayload(picture),
      onSuccess: () => end('Company image Updated Successfully'),
      onFailure: end,
    });
  };

  return { isLogoUploading, changeLogo };
};
