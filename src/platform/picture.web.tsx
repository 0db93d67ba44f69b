import type { SyntheticEvent } from 'react';
import {
  type ImageResizeMode,
  type ImageURISource,
  StyleSheet,
  unstable_createElement as createElement,
} from 'react-native';
import type { PictureProps } from './pictureTypes';

const fits: Partial<Record<ImageResizeMode, string>> = { stretch: 'fill', center: 'scale-down' };

const NOTHING = 'data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=';

/** Leaves an empty space where a picture fails to load, instead of the browser's icon for broken images. */
const showNothing = ({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) => {
  if (picture.src !== NOTHING) picture.src = NOTHING;
};

/** A plain `<img>`. React Native's `Image` would use four elements, measure them, and render again after loading. */
export const Picture = ({ source, resizeMode, style, accessibilityLabel }: PictureProps) => {
  const { uri, width, height } = (source ?? {}) as ImageURISource;
  const { resizeMode: ownMode = 'cover', ...look } = StyleSheet.flatten(style) ?? {};
  const mode = resizeMode ?? ownMode;
  return createElement('img', {
    alt: accessibilityLabel ?? '',
    draggable: false,
    onError: showNothing,
    src: uri,
    style: [styles.picture, { width, height, objectFit: fits[mode] ?? mode }, look],
  });
};

const styles = StyleSheet.create({
  picture: {
    position: 'relative',
    flexShrink: 0,
    boxSizing: 'border-box',
    minWidth: 0,
    minHeight: 0,
    borderWidth: 0,
    borderStyle: 'solid',
    // A long press is meant for the row, and must not open the browser's image menu.
    pointerEvents: 'none',
  },
});
