import { StyleSheet, type ViewStyle } from 'react-native';
import { Svg as Canvas, type SvgProps } from 'react-native-svg';

export { Circle, G, Path, Rect } from 'react-native-svg';
export type { SvgProps } from 'react-native-svg';

/** The package would draw at `width` and `height` whatever the style says; here they are what a style can change. */
export const Svg = ({ width, height, style, ...props }: SvgProps) => (
  <Canvas {...props} style={StyleSheet.flatten([{ width, height } as ViewStyle, style])} />
);
