import type { ImageSourcePropType } from 'react-native';
import { AppImages } from './AppImages';

/** The icon for an attachment. Pictures have none, because they are shown themselves. */
export const getThumbIconBasedOnDocument = (mimeType = ''): ImageSourcePropType | undefined => {
  const type = mimeType.toLowerCase();
  if (type.startsWith('image/')) return undefined;
  if (type === 'application/pdf') return AppImages.ICON_PDF;
  return type === 'application/doc' ? AppImages.ICON_LIST : AppImages.ICON_FILE;
};
