import type { ComponentType } from 'react';
import { Image } from 'react-native';
import type { PictureProps } from './pictureTypes';

/** A picture that is simply shown. What has to know when it has loaded, or tints it, takes the toolkit's `Image`. */
export const Picture: ComponentType<PictureProps> = Image;
