import type { CroppedPicture, CropRequest } from './cropPicture';

/** A browser has no crop step: the picture comes back whole. */
export const cropPicture = async ({ uri }: CropRequest): Promise<CroppedPicture | undefined> => {
  const content = await (await fetch(uri)).blob();
  return { uri, mimeType: content.type };
};
