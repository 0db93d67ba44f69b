import { Image } from 'react-native';
import type { PictureProps } from './pictureTypes';

/** For pictures that need neither a tint nor `onLoad`. All others use React Native's own `Image`. */
export const Picture = (props: PictureProps) => (
  // Otherwise Android decodes a downloaded photo at full size, even for a small circle in a list.
  <Image resizeMethod={typeof props.source === 'number' ? undefined : 'resize'} {...props} />
);
