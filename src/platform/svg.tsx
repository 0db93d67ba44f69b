import { StyleSheet, type ViewStyle } from 'react-native';
import { Svg as Canvas, type SvgProps } from 'react-native-svg';

export { Circle, G, Path, Rect } from 'react-native-svg';
export type { SvgProps } from 'react-native-svg';

/** Lets a style override `width` and `height`, which the package itself does not allow. */
export const Svg = ({ width, height, style, ...props }: SvgProps) => (
  <Canvas {...props} style={StyleSheet.flatten([{ width, height } as ViewStyle, style])} />
);
