import type { FileToUpload } from '@/services/fileActions';
import { genrateRandomString } from '@/utils/genrateRandomString';
import type { CroppedImage } from './imagePickerService';

/** Prepares a picture for uploading, under a new random name. */
export const getImageUploadPayload = ({ uri, mime }: CroppedImage): FileToUpload => ({
  uri,
  fileName: genrateRandomString(),
  type: mime,
});
