/** A small phone: what does not fit shows here first. */
export const SCREEN = { x: 0, y: 0, width: 360, height: 640 };

/** One native view. React never changes it but replaces it by a copy with the same tag. */
export interface View {
  tag: number;
  name: string;
  props: Props;
  /** React's end of the view, where its events go. */
  handle: unknown;
  children: View[];
}

export interface Props {
  accessibilityLabel?: string;
  placeholder?: string;
  text?: string;
  autoFocus?: boolean;
  onLayout?: boolean;
  onInsetsChange?: boolean;
  display?: string;
  pointerEvents?: string;
  overflow?: string;
  zIndex?: number;
  transform?: { translateX?: number; translateY?: number }[];
  fontSize?: number;
  lineHeight?: number;
  numberOfLines?: number;
}

/** For plain objects the app takes only those of its own world. */
export type ToApp = (value: unknown) => unknown;

/** Tells the app's modules of something. */
export type Emit = (event: string, value: unknown) => void;

/** Tells a view of something. */
export type Fire = (view: View, type: string, event?: object) => void;

/** Fails the running test. */
export type Report = (problem: string) => void;

export const isText = ({ name }: View) => name === 'RCTText';
export const isField = ({ name }: View) => name === 'AndroidTextInput';
export const isScroller = ({ name }: View) => name.endsWith('ScrollView');
/** Dialogs and menus have a window of their own, above the app's. */
export const isWindow = ({ name }: View) => name === 'RCTModalHostView';

export const textOf = ({ props, children }: View): string => props.text ?? children.map(textOf).join('');

/** The view and all that it holds, in the order in which they are drawn. */
export const within = (view: View): View[] => [view, ...view.children.flatMap(within)];
