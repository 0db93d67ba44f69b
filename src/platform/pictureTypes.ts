import type { ImageProps } from 'react-native';

export type PictureProps = Pick<ImageProps, 'accessibilityLabel' | 'accessible' | 'resizeMode' | 'source' | 'style'>;
