import type { PickedPicture, PictureRequest } from './pickPictures';

/** Opens the browser's file dialog. Backing out of it is an answer too, or the caller would wait for ever. */
const chooseFiles = ({ from, multiple = false }: PictureRequest): Promise<File[]> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    const answer = (files: File[]) => {
      input.remove();
      resolve(files);
    };
    input.type = 'file';
    input.accept = 'image/*';
    input.multiple = multiple;
    input.hidden = true;
    if (from === 'camera') input.capture = 'environment';
    input.onchange = () => answer(Array.from(input.files ?? []));
    input.oncancel = () => answer([]);
    // Some browsers tell a loose input nothing.
    document.body.append(input);
    input.click();
  });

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

export const pickPictures = async (request: PictureRequest): Promise<PickedPicture[]> => {
  const files = await chooseFiles(request);
  return Promise.all(
    files.map(async (file) => {
      const picture = await createImageBitmap(file);
      const { width, height } = picture;
      const content = request.quality === undefined ? file : await redraw(picture, request.quality);
      picture.close();
      return { uri: URL.createObjectURL(content), mimeType: content.type, fileName: file.name, width, height };
    }),
  );
};
