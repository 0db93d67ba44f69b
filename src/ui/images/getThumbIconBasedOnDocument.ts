import type { ImageSourcePropType } from 'react-native';
import { AppImages } from './AppImages';

/** The icon for an attachment. Undefined for a picture, which is shown itself. */
export const getThumbIconBasedOnDocument = (mimeType = ''): ImageSourcePropType | undefined => {
  const type = mimeType.toLowerCase();
  if (type.startsWith('image/')) return undefined;
  if (type === 'application/pdf') return AppImages.ICON_PDF;
  return type === 'application/doc' ? AppImages.ICON_LIST : AppImages.ICON_FILE;
};
