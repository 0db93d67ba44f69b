import type { Keyboard } from './keyboard';
import type { Box, LayOut } from './layout';
import { isScroller, isWindow, SCREEN, type View } from './nativeView';

interface Point {
  x: number;
  y: number;
}

const NOWHERE: Box = { x: 0, y: 0, width: 0, height: 0 };

const contains = (box: Box, { x, y }: Point) =>
  x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height;

const isClipping = (view: View) => isScroller(view) || view.props.overflow === 'hidden';

/** Where the views are, and which of them the user sees. */
export const makeSight = (root: View, layOut: LayOut, keyboard: Keyboard) => {
  let boxes = new Map<number, Box>();
  const parents = new Map<number, View>();
  /** How far the scroll views have been scrolled. */
  const offsets = new Map<number, Point>();

  const update = () => {
    boxes = layOut(root);
    parents.clear();
    const link = (view: View) =>
      view.children.forEach((child) => {
        parents.set(child.tag, view);
        link(child);
      });
    link(root);
  };
  const isThere = ({ tag }: View) => boxes.has(tag);
  const offsetOf = ({ tag }: View) => offsets.get(tag) ?? { x: 0, y: 0 };

  /** Position within the parent. */
  const boxOf = ({ tag }: View) => boxes.get(tag) ?? NOWHERE;

  /** Position on the screen, after scrolling and transforms. */
  const placeOf = (view: View): Box => {
    const { x, y, width, height } = boxOf(view);
    const parent = parents.get(view.tag);
    if (!parent || isWindow(view)) return { x: 0, y: 0, width, height };
    const [around, scrolled] = [placeOf(parent), offsetOf(parent)];
    const moves = view.props.transform ?? [];
    const right = moves.reduce((sum, { translateX = 0 }) => sum + translateX, x - scrolled.x);
    const down = moves.reduce((sum, { translateY = 0 }) => sum + translateY, y - scrolled.y);
    return { x: around.x + right, y: around.y + down, width, height };
  };

  /** Whether a touch at this point lands on the view or on something inside it. */
  const receivesTouch = (view: View, point: Point): boolean => {
    const { pointerEvents, display } = view.props;
    if (pointerEvents === 'none' || display === 'none') return false;
    const isHere = contains(placeOf(view), point);
    if (isHere && pointerEvents !== 'box-none') return true;
    return (isHere || !isClipping(view)) && view.children.some((child) => receivesTouch(child, point));
  };

  /** Whether a sibling of the view, or of a view around it, covers it at this point. */
  const isCovered = (view: View, point: Point): boolean => {
    const parent = parents.get(view.tag);
    if (!parent || isWindow(view)) return false;
    const level = ({ props }: View) => props.zIndex ?? 0;
    const own = parent.children.findIndex(({ tag }) => tag === view.tag);
    const above = parent.children.filter(
      (other, at) => level(other) > level(view) || (level(other) === level(view) && at > own),
    );
    return above.some((other) => receivesTouch(other, point)) || isCovered(parent, point);
  };

  /** Whether a view around it hides this point, because it is scrolled away or not displayed. */
  const isCutOff = (view: View, point: Point): boolean => {
    if (view.props.display === 'none') return true;
    const parent = parents.get(view.tag);
    if (!parent || isWindow(view)) return false;
    return (isClipping(parent) && !contains(placeOf(parent), point)) || isCutOff(parent, point);
  };

  /** A view is in sight if its middle is. */
  const isInSight = (view: View) => {
    const { x, y, width, height } = placeOf(view);
    const middle = { x: x + width / 2, y: y + height / 2 };
    const isOnScreen = isThere(view) && contains({ ...SCREEN, height: keyboard.top() }, middle);
    return isOnScreen && !isCutOff(view, middle) && !isCovered(view, middle);
  };

  const isInside = (view: View, outer: View): boolean => {
    const parent = parents.get(view.tag);
    return parent !== undefined && (parent.tag === outer.tag || isInside(parent, outer));
  };

  const scrollerAround = (view?: View): View | undefined =>
    !view || isScroller(view) ? view : scrollerAround(parents.get(view.tag));

  return { update, isThere, boxOf, placeOf, offsets, offsetOf, isInSight, isInside, scrollerAround };
};
