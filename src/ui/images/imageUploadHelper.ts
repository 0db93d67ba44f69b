import type { FileToUpload } from '@/services/fileActions';
import { genrateRandomString } from '@/utils/genrateRandomString';
import type { CroppedImage } from './imagePickerService';

/** A picture on its way to the file store, under a new name of its own. */
export const getImageUploadPayload = ({ uri, mime }: CroppedImage): FileToUpload => ({
  uri,
  fileName: genrateRandomString(),
  type: mime,
});
