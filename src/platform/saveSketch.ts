import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

export interface Sketch {
  /** The view that shows the picture with the strokes on it. */
  surface: RefObject<View | null>;
  uri: string;
  /** The width of the surface. */
  width: number;
  /** SVG paths, in the coordinates of the surface. */
  strokes: readonly string[];
  color: string;
  strokeWidth: number;
}

/** Draws the strokes into the picture and returns the URI of the resulting JPEG. */
export const saveSketch = async ({ surface }: Sketch): Promise<string> => {
  const path = await captureRef(surface, { format: 'jpg', quality: 0.9 });
  return path.startsWith('file://') ? path : `file://${path}`;
};
