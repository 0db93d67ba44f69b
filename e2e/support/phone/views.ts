/** For plain objects the app takes only those of its own world. */
export type ToApp = (value: unknown) => unknown;

/** Fails the running test. */
export type Report = (problem: string) => void;

/** Nothing is laid out: every view is as large as the screen. */
export const SCREEN = { x: 0, y: 0, width: 393, height: 852 };

export interface View {
  tag: number;
  name: string;
  props: Props;
  /** React's end of the view, where its events go. */
  handle: unknown;
  children: View[];
}

interface Props {
  accessibilityLabel?: string;
  placeholder?: string;
  text?: string;
  display?: string;
  onLayout?: boolean;
  onInsetsChange?: boolean;
}

/** What React's renderer asks of the native side ("Fabric"). It never changes a view but replaces it by a copy. */
export const makeViews = (toApp: ToApp, report: Report) => {
  const root: View = { tag: 0, name: 'Root', props: {}, handle: null, children: [] };
  const measured = new Set<number>();
  let dispatch: (handle: unknown, type: string, event: unknown) => void;

  const fire = (view: View, type: string, event: object = {}) =>
    dispatch(view.handle, type, toApp({ target: view.tag, ...event }));

  const tellSizes = (view: View) => {
    if (!measured.has(view.tag)) {
      measured.add(view.tag);
      if (view.props.onLayout) fire(view, 'topLayout', { layout: SCREEN });
      if (view.props.onInsetsChange) {
        fire(view, 'topInsetsChange', { frame: SCREEN, insets: { top: 0, right: 0, bottom: 0, left: 0 } });
      }
    }
    view.children.forEach(tellSizes);
  };

  const copy = (view: View, props: Props, children: View[]): View => ({
    ...view,
    props: { ...view.props, ...props },
    children: [...children],
  });
  const fabric = {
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
      setTimeout(() => tellSizes(root));
    },
    registerEventHandler: (handler: typeof dispatch) => (dispatch = handler),
    // A field that shows its old text for a moment after each key can cost letters on a slow phone.
    dispatchCommand: ({ props }: View, command: string, [, text]: unknown[]) => {
      if (command === 'setTextAndSelection') report(`${props.accessibilityLabel}: "${text}" replaces what was typed`);
    },
    // Asked for views that have gone, as for the field that had the focus when its form closed.
    findShadowNodeByTag_DEPRECATED: () => null,
    setIsJSResponder: () => {},
  };
  const dom = {
    linkRootNode: () => root,
    measure: (_view: View, answer: (...box: number[]) => void) => answer(0, 0, SCREEN.width, SCREEN.height, 0, 0),
    // What opens beside a view finds room below it.
    measureInWindow: (_view: View, answer: (...box: number[]) => void) => answer(0, 0, SCREEN.width, 0),
  };
  return { root, fabric, dom, fire };
};

export type Views = ReturnType<typeof makeViews>;
