/** Draws the picture on white, because a JPEG has no transparency: transparent parts would turn black. */
export const drawOnWhite = (picture: ImageBitmap): CanvasRenderingContext2D => {
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No canvas to draw on');
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0);
  return context;
};

export const toJpeg = ({ canvas }: CanvasRenderingContext2D, quality: number): Promise<Blob> =>
  new Promise((resolve, reject) => {
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('Picture too large'))), 'image/jpeg', quality);
  });
