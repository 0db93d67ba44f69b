/**
 * As many as 2000 by 1500, which fills a screen and keeps a photographed bill readable. Browsers unpack a picture whole,
 * even for a small circle in a list, where each photo of a phone's camera would take 50 MB of memory.
 */
const MOST_PIXELS = 3_000_000;

/**
 * Draws the picture on white, because a JPEG has no transparency: transparent parts would turn black. Larger pictures
 * are scaled down.
 */
export const drawOnWhite = (picture: ImageBitmap): CanvasRenderingContext2D => {
  const scale = Math.min(1, Math.sqrt(MOST_PIXELS / (picture.width * picture.height)));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No canvas to draw on');
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return context;
};

export const toJpeg = ({ canvas }: CanvasRenderingContext2D, quality: number): Promise<Blob> =>
  new Promise((resolve, reject) => {
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('Picture too large'))), 'image/jpeg', quality);
  });
