/** The size of a small phone, where layout problems show first. */
export const SCREEN = { x: 0, y: 0, width: 360, height: 640 };

/** A native view. React never changes it, but replaces it with a copy that has the same tag. */
export interface View {
  tag: number;
  name: string;
  props: Props;
  /** React's handle for the view, to which its events are sent. */
  handle: unknown;
  children: View[];
}

export interface Props {
  accessibilityLabel?: string;
  placeholder?: string;
  text?: string;
  autoFocus?: boolean;
  selectTextOnFocus?: boolean;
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

/** Copies a value into the app's JavaScript context, as the app only accepts plain objects created there. */
export type ToApp = (value: unknown) => unknown;

/** Sends an event to the app's modules. */
export type Emit = (event: string, value: unknown) => void;

/** Sends an event to a view. */
export type Fire = (view: View, type: string, event?: object) => void;

/** Fails the running test. */
export type Report = (problem: string) => void;

export const isText = ({ name }: View) => name === 'RCTText';
export const isField = ({ name }: View) => name === 'AndroidTextInput';
export const isScroller = ({ name }: View) => name.endsWith('ScrollView');
/** Dialogs and menus have a window of their own, above that of the app. */
export const isWindow = ({ name }: View) => name === 'RCTModalHostView';

export const textOf = ({ props, children }: View): string => props.text ?? children.map(textOf).join('');

/** The view and all views inside it, in the order in which they are drawn. */
export const within = (view: View): View[] => [view, ...view.children.flatMap(within)];
