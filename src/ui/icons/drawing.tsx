import type { ComponentType } from 'react';
import { Path, Svg, type SvgProps } from '@/platform/svg';

/** A drawing of `SvgIcons`: it takes a size, a style and, where it is tintable, a colour as `fill`. */
export type SvgDrawing = ComponentType<SvgProps>;

/** An icon of one or more shapes, all in the colour that its caller hands it as `fill`. */
export const tintedDrawing = (width: number, height: number, ...shapes: string[]): SvgDrawing => {
  const Drawing = (props: SvgProps) => (
    <Svg fill="none" height={height} viewBox={`0 0 ${width} ${height}`} width={width} {...props}>
      {shapes.map((shape) => (
        <Path d={shape} fill={props.fill} key={shape} />
      ))}
    </Svg>
  );
  return Drawing;
};
