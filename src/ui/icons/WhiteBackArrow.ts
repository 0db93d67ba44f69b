import { tintedDrawing } from './drawing';

/** In a file of its own, so that a screen can show its back button while the code with the other icons still loads. */
export const WhiteBackArrow = tintedDrawing(
  9,
  16,
  `M8.71 1.71L2.41 8L8.71 14.29A1 1 0 0 1 7.29 15.71L.29 8.71A1 1 0 0 1 .29 7.29L7.29 .29
  A1 1 0 0 1 8.71 1.71Z`,
);
