import { chooseFiles } from './fileInput';
import { drawOnWhite, toJpeg } from './jpegCanvas';
import type { PickedPicture, PictureRequest } from './pickPictures';

export const pickPictures = async ({ from, multiple, quality }: PictureRequest): Promise<PickedPicture[]> => {
  const files = await chooseFiles({ accept: 'image/*', multiple, fromCamera: from === 'camera' });
  return Promise.all(
    files.map(async (file) => {
      const picture = await createImageBitmap(file);
      const { width, height } = picture;
      const content = quality === undefined ? file : await toJpeg(drawOnWhite(picture), quality);
      picture.close();
      return { uri: URL.createObjectURL(content), mimeType: content.type, fileName: file.name, width, height };
    }),
  );
};
