import { AppStrings } from '@/resources/AppStrings';
import type { FileToUpload } from './fileActions';

/** The chosen file, as a document picker describes it. */
export interface PickedFile {
  name?: string;
  size?: number;
  /** MIME type. */
  type?: string;
  uri?: string;
}

const { camera, gallery, files, cancel } = AppStrings;

/** The choices of the sheet that asks where a picture, or a document, comes from. */
export const IMAGE_SELECTION_OPTIONS = [camera, gallery, cancel];
export const DOCUMENT_SELECTION_OPTIONS = [camera, gallery, files, cancel];

export const constructFileObject = (file?: PickedFile | null): FileToUpload => {
  if (!file) throw new Error(AppStrings.errNoFile);
  const { name = '', size = 0, uri = '' } = file;
  const type = file.type || name.slice(name.lastIndexOf('.') + 1);
  if (!type) throw new Error(AppStrings.errInvalidFileType);
  return { fileName: name, fileSize: size, type, uri };
};
