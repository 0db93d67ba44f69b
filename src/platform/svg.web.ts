import { unstable_createElement as createElement } from 'react-native';
import type { SvgProps } from './svg';

declare module 'react-native' {
  /** Creates a DOM element and turns React Native styles into CSS. React Native's types do not declare it. */
  export const unstable_createElement: (tag: string, props: object) => React.ReactElement;
}

/**
 * The browser's own SVG elements, which need no drawing package. Screen readers skip them, because the text or button
 * around a drawing says what it means.
 */
export const Svg = (props: SvgProps) => createElement('svg', { 'aria-hidden': true, ...props });
export const Circle = 'circle';
export const G = 'g';
export const Path = 'path';
export const Rect = 'rect';
