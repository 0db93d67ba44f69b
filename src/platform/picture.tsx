import { Image } from 'react-native';
import type { PictureProps } from './pictureTypes';

/** A picture that is simply shown. What has to know when it has loaded, or tints it, takes the toolkit's `Image`. */
export const Picture = (props: PictureProps) => (
  // Android would unpack a photo from the server at its full size, for a circle in a list.
  <Image resizeMethod={typeof props.source === 'number' ? undefined : 'resize'} {...props} />
);
