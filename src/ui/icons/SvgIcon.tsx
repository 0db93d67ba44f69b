import type { StyleProp, ViewStyle } from 'react-native';
import type { SvgDrawing } from './drawing';

export type { SvgDrawing } from './drawing';

interface SvgIconProps {
  source?: SvgDrawing;
  /** Shown when there is no `source`. */
  Svg?: SvgDrawing;
  /** The colour of a tintable drawing. Null or an empty string draws it in the error colour. */
  fillColor?: string | null;
  style?: StyleProp<ViewStyle>;
}

export const SvgIcon = ({ source, Svg, fillColor = '#4F4F4F', style }: SvgIconProps) => {
  const Drawing = source ?? Svg;
  return Drawing ? <Drawing fill={fillColor || '#EB5757'} style={style} /> : null;
};
