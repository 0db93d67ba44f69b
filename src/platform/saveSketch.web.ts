import type { Sketch } from './saveSketch';

export const saveSketch = async ({ uri, width, strokes, color, strokeWidth }: Sketch): Promise<string> => {
  const picture = await createImageBitmap(await (await fetch(uri)).blob());
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No canvas to draw on');

  // A JPEG knows no transparency: it would turn black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0);
  context.scale(canvas.width / width, canvas.width / width);
  Object.assign(context, { strokeStyle: color, lineWidth: strokeWidth, lineCap: 'round', lineJoin: 'round' });
  strokes.forEach((stroke) => context.stroke(new Path2D(stroke)));

  const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  if (!content) throw new Error('The drawing was not saved');
  return URL.createObjectURL(content);
};
