import { unstable_createElement as createElement } from 'react-native';
import type { SvgProps } from './svg';

declare module 'react-native' {
  /** The toolkit's own way to an element of the page, which turns its styles into CSS. Its types leave it out. */
  export const unstable_createElement: (tag: string, props: object) => React.ReactElement;
}

/**
 * A browser draws SVG itself: these are its own elements, without the phone's drawing package on the way. What a drawing
 * means is said by the text or the button that it stands in.
 */
export const Svg = (props: SvgProps) => createElement('svg', { 'aria-hidden': true, ...props });
export const Circle = 'circle';
export const G = 'g';
export const Path = 'path';
export const Rect = 'rect';
