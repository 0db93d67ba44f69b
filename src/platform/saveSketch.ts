import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

export interface Sketch {
  /** Shows the picture with the strokes on it. */
  surface: RefObject<View | null>;
  uri: string;
  /** As wide as the surface is. */
  width: number;
  /** Paths in the measure of the surface. */
  strokes: readonly string[];
  color: string;
  strokeWidth: number;
}

/** Draws the strokes into the picture, and gives the address of the JPEG that comes of it. */
export const saveSketch = async ({ surface }: Sketch): Promise<string> => {
  const path = await captureRef(surface, { format: 'jpg', quality: 0.9 });
  return path.startsWith('file://') ? path : `file://${path}`;
};
