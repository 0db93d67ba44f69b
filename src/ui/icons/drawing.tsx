import type { ComponentType, ReactNode } from 'react';
import { Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** An entry of `SvgIcons`. Tintable drawings take their colour from `fill`. */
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

/** A drawing in the colour that the caller passes as `fill`. */
export const tintedDrawing = (width: number, height: number, ...shapes: string[]) =>
  tinted({ ...canvas(width, height), fill: 'none' }, shapes);

/** A tintable drawing on a square canvas. The caller's style sets its size. */
export const scalableDrawing = (side: number, ...shapes: string[]) =>
  tinted({ viewBox: `0 0 ${side} ${side}` }, shapes);

/** A drawing in a fixed colour, which ignores the caller's `fill`. */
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
