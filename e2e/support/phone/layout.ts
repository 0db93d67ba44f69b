import type { Node } from 'yoga-layout/load';
import { isField, isText, isWindow, SCREEN, textOf, type View } from './nativeView';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Estimates the width of letters, so a line that just fits on a phone may wrap here. */
const measureText = (view: View, room: number) => {
  const { numberOfLines, placeholder } = view.props;
  const fontSize = view.props.fontSize ?? 14;
  const lineHeight = view.props.lineHeight ?? fontSize * 1.3;
  const widths = (textOf(view) || placeholder || ' ').split('\n').map((line) => line.length * fontSize * 0.52);
  const count = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil(width / room)), 0);
  const most = isText(view) ? numberOfLines || Infinity : 1;
  return { width: Math.min(Math.max(...widths), room), height: Math.min(count, most) * lineHeight };
};

type Yoga = typeof import('yoga-layout/load');

/** Passes the styles of a view to Yoga, which has a setter for each, and numbers in place of words such as "row". */
const makeStyler = ({ Align, Display, Edge, FlexDirection, Gutter, Justify, Overflow, PositionType, Wrap }: Yoga) => {
  const setters: Record<string, [name: string, side?: number]> = {
    position: ['PositionType'],
    gap: ['Gap', Gutter.All],
    rowGap: ['Gap', Gutter.Row],
    columnGap: ['Gap', Gutter.Column],
  };
  for (const side of ['All', 'Horizontal', 'Vertical', 'Left', 'Right', 'Top', 'Bottom'] as const) {
    const name = side === 'All' ? '' : side;
    setters[`margin${name}`] = ['Margin', Edge[side]];
    setters[`padding${name}`] = ['Padding', Edge[side]];
    setters[`border${name}Width`] = ['Border', Edge[side]];
    setters[name.toLowerCase() || 'inset'] = ['Position', Edge[side]];
  }
  const words: Record<string, object> = {
    alignContent: Align,
    alignItems: Align,
    alignSelf: Align,
    display: Display,
    flexDirection: FlexDirection,
    flexWrap: Wrap,
    justifyContent: Justify,
    overflow: Overflow,
    position: PositionType,
  };
  const numberOf = (kinds: object, word: string) =>
    Object.entries(kinds).find(([kind]) => kind.toLowerCase() === word.replace('-', ''))?.[1];

  return (node: Node, style: object) => {
    for (const [key, value] of Object.entries(style)) {
      const [name, ...side] = setters[key] ?? [key.replace(/^./, (letter) => letter.toUpperCase())];
      const set = node[`set${name}` as keyof Node] as undefined | ((...values: unknown[]) => void);
      // Some properties are named like a style but hold something else.
      if (!set || !['number', 'string'].includes(typeof value)) continue;
      set.call(node, ...side, key in words ? numberOf(words[key], value) : value);
    }
  };
};

/** Computes where each view is within its parent, with Yoga as on the phone. */
export const makeLayout = async () => {
  const yoga = await import('yoga-layout/load');
  const { Config, Node } = await yoga.loadYoga();
  const applyStyle = makeStyler(yoga);
  const config = Config.create();
  // React Native also keeps all of Yoga's old layout bugs.
  config.setErrata(yoga.Errata.All);

  return (root: View): Map<number, Box> => {
    const nodes = new Map<number, Node>();
    const build = (view: View): Node => {
      const node = Node.create(config);
      nodes.set(view.tag, node);
      if (isField(view)) applyStyle(node, { paddingHorizontal: 4, paddingVertical: 10 });
      applyStyle(node, view.props);
      if (isWindow(view)) applyStyle(node, { position: 'absolute', width: SCREEN.width, height: SCREEN.height });
      if (isText(view) || isField(view)) node.setMeasureFunc((width) => measureText(view, width || Infinity));
      else if (!view.name.startsWith('RNSVG')) {
        view.children.forEach((child, position) => node.insertChild(build(child), position));
      }
      return node;
    };
    const page = build(root);
    page.calculateLayout(SCREEN.width, SCREEN.height);
    const boxes = [...nodes].map(([tag, node]): [number, Box] => {
      const { left: x, top: y, width, height } = node.getComputedLayout();
      return [tag, { x, y, width, height }];
    });
    page.freeRecursive();
    return new Map(boxes);
  };
};

export type LayOut = Awaited<ReturnType<typeof makeLayout>>;
