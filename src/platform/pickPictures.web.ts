import { chooseFiles } from './fileInput';
import { drawOnWhite, toJpeg } from './jpegCanvas';
import type { PickedPicture, PictureRequest } from './pickPictures';

const prepare = async (file: File, quality?: number): Promise<PickedPicture> => {
  const picture = await createImageBitmap(file);
  const { width, height } = picture;
  const content = quality === undefined ? file : await toJpeg(drawOnWhite(picture), quality);
  picture.close();
  return { uri: URL.createObjectURL(content), mimeType: content.type, fileName: file.name, width, height };
};

/**
 * Replaces a picture that cannot be read, so that the others are still uploaded. Without a type, only its own upload
 * fails.
 */
const unreadable = ({ name }: File): PickedPicture => ({ uri: '', mimeType: '', fileName: name, width: 0, height: 0 });

export const pickPictures = async ({
  from,
  multiple,
  quality,
  onPreparing,
}: PictureRequest): Promise<PickedPicture[]> => {
  const files = await chooseFiles({ accept: 'image/*', multiple, fromCamera: from === 'camera' });
  if (files.length > 0) onPreparing?.();
  if (files.length === 1) return [await prepare(files[0], quality)];
  return Promise.all(files.map((file) => prepare(file, quality).catch(() => unreadable(file))));
};
