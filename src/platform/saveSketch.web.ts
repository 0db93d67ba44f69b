import { drawOnWhite, toJpeg } from './jpegCanvas';
import type { Sketch } from './saveSketch';

export const saveSketch = async ({ uri, width, strokes, color, strokeWidth }: Sketch): Promise<string> => {
  const picture = await createImageBitmap(await (await fetch(uri)).blob());
  const context = drawOnWhite(picture);
  context.scale(context.canvas.width / width, context.canvas.width / width);
  Object.assign(context, { strokeStyle: color, lineWidth: strokeWidth, lineCap: 'round', lineJoin: 'round' });
  strokes.forEach((stroke) => context.stroke(new Path2D(stroke)));
  return URL.createObjectURL(await toJpeg(context, 0.9));
};
