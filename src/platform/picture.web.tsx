import {
  type ImageResizeMode,
  type ImageURISource,
  StyleSheet,
  unstable_createElement as createElement,
} from 'react-native';
import type { PictureProps } from './pictureTypes';

const fits: Partial<Record<ImageResizeMode, string>> = { stretch: 'fill', center: 'scale-down' };

/** The page's own element. The toolkit draws four in its place, measures them, and draws them again once loaded. */
export const Picture = ({ source, resizeMode, style, accessibilityLabel }: PictureProps) => {
  const { uri, width, height } = (source ?? {}) as ImageURISource;
  const { resizeMode: ownMode = 'cover', ...look } = StyleSheet.flatten(style) ?? {};
  const mode = resizeMode ?? ownMode;
  return createElement('img', {
    alt: accessibilityLabel ?? '',
    draggable: false,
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
  },
});
