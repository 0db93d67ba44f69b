import type { ComponentType, ReactNode } from 'react';
import { Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** A drawing of `SvgIcons`: it takes a size, a style and, where it is tintable, a colour as `fill`. */
export type SvgDrawing = ComponentType<SvgProps>;

type Colour = SvgProps['fill'];

const drawing = (defaults: SvgProps, content: (fill: Colour) => ReactNode): SvgDrawing => {
  const Drawing = (props: SvgProps) => (
    <Svg {...defaults} {...props}>
      {content(props.fill)}
    </Svg>
  );
  return Drawing;
};

const canvas = (width: number, height: number) => ({ width, height, viewBox: `0 0 ${width} ${height}` });

const paths = (shapes: string[], fill: Colour) => shapes.map((shape) => <Path d={shape} fill={fill} key={shape} />);

/** Shapes in the colour that the caller gives. */
export const tintedDrawing = (width: number, height: number, ...shapes: string[]) =>
  drawing({ ...canvas(width, height), fill: 'none' }, (fill) => paths(shapes, fill));

/** Tinted shapes on a square without a size of its own: the caller's style gives it. */
export const scalableDrawing = (side: number, ...shapes: string[]) =>
  drawing({ viewBox: `0 0 ${side} ${side}` }, (fill) => paths(shapes, fill));

/** Shapes that keep their colour whatever the caller gives. */
export const fixedDrawing = (width: number, height: number, colour: string, ...shapes: string[]) =>
  drawing({ ...canvas(width, height), fill: 'none' }, () => paths(shapes, colour));

/** The glyph of a report on its tile. */
export const reportDrawing = (...shapes: string[]) =>
  drawing({ ...canvas(40, 32), fill: 'none' }, () => (
    <>
      <Rect fill="#F2F2F2" height={32} rx={5} width={40} />
      {paths(shapes, '#828282')}
    </>
  ));

export const EmptyDrawing = drawing(canvas(400, 400), () => null);
