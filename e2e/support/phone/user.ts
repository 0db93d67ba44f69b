import { setTimeout as sleep } from 'node:timers/promises';
import type { View, Views } from './views';

/** How long the user waits for what should appear. */
const PATIENCE_MS = 20_000;

/** The app takes no taps while something moves (`src/platform/holdTaps.ts`). */
const SETTLING_MS = 320;

const isScreen = ({ name }: View) => name === 'RNSScreen';
const isField = ({ name }: View) => name === 'AndroidTextInput';
const isText = ({ name }: View) => name === 'RCTText';

const textOf = ({ props, children }: View): string => props.text ?? children.map(textOf).join('');

/** Eyes and fingers. Views are found by their accessible name, or else by their text. */
export const makeUser = ({ root, fire }: Pick<Views, 'root' | 'fire'>) => {
  /** Of the screens that lie over one another only the topmost can be seen. */
  const visible = (view: View): View[] => {
    const screens = view.children.filter(isScreen);
    const children = screens.length ? screens.slice(-1) : view.children;
    return view.props.display === 'none' ? [] : [view, ...children.flatMap(visible)];
  };
  const look = () => visible(root);

  const waitFor = async (name: string | RegExp, find: (views: View[]) => View | undefined) => {
    const end = Date.now() + PATIENCE_MS;
    while (Date.now() < end) {
      const view = find(look());
      if (view) return view;
      await sleep(30);
    }
    const texts = look().filter(isText).map(textOf);
    throw new Error(`${name} does not appear. On the screen: ${texts.join(' | ')}`);
  };

  const see = (name: string | RegExp) => {
    const isMeant = (text = '') => (name instanceof RegExp ? name.test(text) : name === text.trim());
    return waitFor(
      name,
      (views) =>
        views.findLast(({ props }) => isMeant(props.accessibilityLabel)) ??
        views.findLast((view) => isText(view) && isMeant(textOf(view))),
    );
  };

  const press = async (name: string | RegExp) => {
    await see(name);
    await sleep(SETTLING_MS);
    const view = await see(name);
    const finger = { identifier: 0, target: view.tag, pageX: 0, pageY: 0, timestamp: Date.now() };
    fire(view, 'topTouchStart', { touches: [finger], changedTouches: [finger] });
    await sleep(40);
    fire(view, 'topTouchEnd', { touches: [], changedTouches: [finger] });
  };

  let changes = 0;
  const type = async (name: string, text: string) => {
    const field = await waitFor(name, (views) =>
      views.findLast((view) => isField(view) && [view.props.accessibilityLabel, view.props.placeholder].includes(name)),
    );
    changes += 1;
    fire(field, 'topFocus');
    fire(field, 'topChange', { text, eventCount: changes });
    fire(field, 'topEndEditing', { text });
    fire(field, 'topBlur');
  };
  return { see, press, type };
};
