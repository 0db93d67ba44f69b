import { makeKeyboard } from './keyboard';
import type { LayOut } from './layout';
import { makeSight } from './sight';
import { type Emit, type Fire, isScroller, type Props, type Report, SCREEN, type ToApp, type View } from './nativeView';

/** React renders the changes of discrete events before the next task, and other changes in a task of their own. */
const [DEFAULT, DISCRETE] = [0, 1];

/** How the DOM tells where another element is. */
const [DISCONNECTED, CONTAINED_BY] = [1, 16];

/** The native side of React Native's renderer ("Fabric"). */
export const makeViews = (toApp: ToApp, report: Report, emit: Emit, layOut: LayOut) => {
  const root: View = { tag: 0, name: 'Root', props: {}, handle: null, children: [] };
  let dispatch: (handle: unknown, type: string, event: unknown) => void;
  let priority = DEFAULT;
  const fire: Fire = (view, type, event) => {
    priority = DISCRETE;
    dispatch(view.handle, type, toApp({ target: view.tag, ...event }));
    priority = DEFAULT;
  };

  let collected: Parameters<Fire>[] | undefined;
  const fireInput: Fire = (...event) => {
    if (collected) collected.push(event);
    else fire(...event);
  };
  /** Delivers the user's input only in the end, all in one task, as a phone does if JavaScript was busy meanwhile. */
  const whileBusy = async (act: () => Promise<unknown>) => {
    const events: Parameters<Fire>[] = [];
    collected = events;
    await act();
    collected = undefined;
    events.forEach((event) => fire(...event));
  };

  const keyboard = makeKeyboard(fireInput, emit);
  const sight = makeSight(root, layOut, keyboard);
  const { boxOf, placeOf, offsetOf } = sight;

  const scroll = (view: View, x: number, y: number) => {
    const [frame, content] = [boxOf(view), boxOf(view.children[0])];
    const limit = (value: number, most: number) => Math.max(0, Math.min(value, most));
    const offset = { x: limit(x, content.width - frame.width), y: limit(y, content.height - frame.height) };
    if (JSON.stringify(offset) === JSON.stringify(offsetOf(view))) return;
    sight.offsets.set(view.tag, offset);
    fire(view, 'topScroll', { contentOffset: offset, contentSize: content, layoutMeasurement: frame, zoomScale: 1 });
  };
  /** Scrolls the list or form around the view, to bring the view as close to the middle as possible. */
  const bringUp = (view: View) => {
    const list = sight.scrollerAround(view);
    if (!list) return;
    const [own, frame, { x, y }] = [placeOf(view), placeOf(list), offsetOf(list)];
    scroll(list, x, y + own.y - frame.y - (frame.height - own.height) / 2);
  };

  const reportedLayouts = new Map<number, string>();
  const reportLayouts = (view: View) => {
    const layout = boxOf(view);
    if (view.props.autoFocus && !reportedLayouts.has(view.tag)) keyboard.focus(view);
    if (reportedLayouts.get(view.tag) !== JSON.stringify(layout)) {
      reportedLayouts.set(view.tag, JSON.stringify(layout));
      if (view.props.onLayout) fire(view, 'topLayout', { layout });
      if (view.props.onInsetsChange) {
        fire(view, 'topInsetsChange', { frame: SCREEN, insets: { top: 0, right: 0, bottom: 0, left: 0 } });
      }
    }
    // Content that has become shorter may now be scrolled too far.
    if (isScroller(view)) scroll(view, offsetOf(view).x, offsetOf(view).y);
    view.children.forEach(reportLayouts);
  };

  const commands: Record<string, (view: View, values: never[]) => void> = {
    focus: keyboard.focus,
    blur: keyboard.blur,
    scrollTo: (view, [x, y]) => scroll(view, x, y),
    scrollToEnd: (view) => scroll(view, 0, Infinity),
    // Sent when a field shows its old text for a moment after a key, which can lose letters on a slow phone.
    setTextAndSelection: ({ props }, [, text]) =>
      report(`${props.accessibilityLabel}: "${text}" replaces what was typed`),
  };
  const copy = (view: View, props: Props, children: View[]): View => ({
    ...view,
    props: { ...view.props, ...props },
    children: [...children],
  });
  const fabric = {
    unstable_DefaultEventPriority: DEFAULT,
    unstable_DiscreteEventPriority: DISCRETE,
    unstable_getCurrentEventPriority: () => priority,
    createNode: (tag: number, name: string, _root: number, props: Props | null, handle: unknown): View => ({
      tag,
      name,
      props: props ?? {},
      handle,
      children: [],
    }),
    cloneNodeWithNewProps: (view: View, props: Props) => copy(view, props, view.children),
    cloneNodeWithNewChildren: (view: View) => copy(view, {}, []),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => copy(view, props, []),
    appendChild: (parent: View, child: View) => parent.children.push(child),
    createChildSet: (): View[] => [],
    appendChildToSet: (set: View[], child: View) => set.push(child),
    completeRoot: (_root: number, children: View[]) => {
      root.children = children;
      sight.update();
      setTimeout(() => {
        keyboard.check(sight.isThere);
        reportLayouts(root);
      });
    },
    registerEventHandler: (handler: typeof dispatch) => (dispatch = handler),
    dispatchCommand: (view: View, command: string, values: never[]) => {
      setTimeout(() => commands[command]?.(view, values));
    },
    // Only called for views that no longer exist, such as the focused field of a form that has closed.
    findShadowNodeByTag_DEPRECATED: () => null,
    setIsJSResponder: () => {},
  };
  const dom = {
    linkRootNode: () => root,
    measure: (view: View, answer: (...box: number[]) => void) => {
      const { x, y, width, height } = placeOf(view);
      answer(boxOf(view).x, boxOf(view).y, width, height, x, y);
    },
    measureInWindow: (view: View, answer: (...box: number[]) => void) => answer(...dom.getBoundingClientRect(view)),
    getBoundingClientRect: (view: View) => {
      const { x, y, width, height } = placeOf(view);
      return [x, y, width, height];
    },
    compareDocumentPosition: (view: View, other: View) => (sight.isInside(other, view) ? CONTAINED_BY : DISCONNECTED),
    getScrollPosition: (view: View) => {
      const { x, y } = offsetOf(view);
      return [x, y];
    },
  };
  return { root, fabric, dom, fireInput, whileBusy, keyboard, bringUp, isInSight: sight.isInSight };
};

export type Views = ReturnType<typeof makeViews>;
