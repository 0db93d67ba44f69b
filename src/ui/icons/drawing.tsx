import type { ComponentType, ReactNode } from 'react';
import { Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** A drawing of `SvgIcons`: it takes a size, a style and, where it is tintable, a colour as `fill`. */
export type SvgDrawing = ComponentType<SvgProps>;

const canvas = (width: number, height: number) => ({ width, height, viewBox: `0 0 ${width} ${height}` });

const paths = (shapes: string[], fill: SvgProps['fill']) =>
  shapes.map((shape) => <Path d={shape} fill={fill} key={shape} />);

const tinted = (defaults: SvgProps, shapes: string[]): SvgDrawing => {
  const Drawing = (props: SvgProps) => (
    <Svg {...defaults} {...props}>
      {paths(shapes, props.fill)}
    </Svg>
  );
  return Drawing;
};

const untinted = (defaults: SvgProps, shapes: ReactNode): SvgDrawing => {
  const Drawing = (props: SvgProps) => (
    <Svg {...defaults} {...props} fill="none">
      {shapes}
    </Svg>
  );
  return Drawing;
};

/** Shapes in the colour that the caller gives. */
export const tintedDrawing = (width: number, height: number, ...shapes: string[]) =>
  tinted({ ...canvas(width, height), fill: 'none' }, shapes);

/** Tinted shapes on a square canvas. The caller's style sets the size. */
export const scalableDrawing = (side: number, ...shapes: string[]) =>
  tinted({ viewBox: `0 0 ${side} ${side}` }, shapes);

/** Shapes that keep their colour whatever the caller gives. */
export const fixedDrawing = (width: number, height: number, colour: string, ...shapes: string[]) =>
  untinted(canvas(width, height), paths(shapes, colour));

/** A report's icon on a grey tile. */
export const reportDrawing = (...shapes: string[]) =>
  untinted(
    canvas(40, 32),
    <>
      <Rect fill="#F2F2F2" height={32} rx={5} width={40} />
      {paths(shapes, '#828282')}
    </>,
  );

export const EmptyDrawing = untinted(canvas(400, 400), null);
