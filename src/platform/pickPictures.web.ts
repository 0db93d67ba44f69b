import { chooseFiles } from './fileInput';
import type { PickedPicture, PictureRequest } from './pickPictures';

/** A JPEG has no transparency: what was see-through becomes white, not black. */
const redraw = async (picture: ImageBitmap, quality: number): Promise<Blob> => {
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No canvas to draw on');
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0);
  return new Promise((resolve, reject) => {
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('Picture too large'))), 'image/jpeg', quality);
  });
};

export const pickPictures = async ({ from, multiple, quality }: PictureRequest): Promise<PickedPicture[]> => {
  const files = await chooseFiles({ accept: 'image/*', multiple, fromCamera: from === 'camera' });
  return Promise.all(
    files.map(async (file) => {
      const picture = await createImageBitmap(file);
      const { width, height } = picture;
      const content = quality === undefined ? file : await redraw(picture, quality);
      picture.close();
      return { uri: URL.createObjectURL(content), mimeType: content.type, fileName: file.name, width, height };
    }),
  );
};
