import { setTimeout as sleep } from 'node:timers/promises';
import { isField, isText, isWindow, textOf, type View, within } from './nativeView';
import type { Views } from './views';

/** How long the user waits for a view to appear. */
const PATIENCE_MS = 20_000;

/** The app ignores taps while something moves (`src/platform/blockTaps.ts`). */
const SETTLING_MS = 320;

/** The time in which the keyboard opens or closes, and the app adapts its layout. */
const KEYBOARD_MS = 100;

type Name = string | RegExp;

/**
 * What the user can do with views that are in sight: on the screen, above the keyboard, not scrolled away and not
 * covered. Views are found by their accessible name, or else by their text.
 */
export const makeUser = ({ root, fireInput, keyboard, bringUp, isInSight }: Omit<Views, 'fabric' | 'dom'>) => {
  const look = () => within(within(root).findLast(isWindow) ?? root);

  const find = (name: Name, isWanted: (view: View) => boolean) => {
    const isMeant = (text = '') => (name instanceof RegExp ? name.test(text) : name === text.trim());
    const views = look();
    return (
      views.findLast((view) => isMeant(view.props.accessibilityLabel) && isWanted(view)) ??
      views.findLast((view) => isText(view) && isMeant(textOf(view)) && isWanted(view))
    );
  };

  const waitFor = async (name: Name, search: () => View | undefined) => {
    const end = Date.now() + PATIENCE_MS;
    while (Date.now() < end) {
      const view = search();
      if (view) return view;
      await sleep(30);
    }
    const texts = look().filter((view) => isText(view) && isInSight(view));
    throw new Error(`${name} does not come into sight. On the screen: ${texts.map(textOf).join(' | ')}`);
  };

  const see = (name: Name) => waitFor(name, () => find(name, isInSight));

  /** Scrolls until the view is in sight. */
  const scrollTo = async (name: Name) => {
    const search = () => find(name, () => true);
    await waitFor(name, search);
    await sleep(SETTLING_MS);
    return waitFor(name, () => {
      const view = search();
      if (view) bringUp(view);
      return find(name, isInSight);
    });
  };

  const press = async (name: Name) => {
    await see(name);
    await sleep(SETTLING_MS);
    const view = await see(name);
    const finger = { identifier: 0, target: view.tag, pageX: 0, pageY: 0, timestamp: Date.now() };
    fireInput(view, 'topTouchStart', { touches: [finger], changedTouches: [finger] });
    await sleep(40);
    fireInput(view, 'topTouchEnd', { touches: [], changedTouches: [finger] });
  };

  let changes = 0;
  /** Enters a text and stays in the field, with the keyboard open. */
  const enter = async (name: Name, text: string) => {
    const seeField = () => waitFor(name, () => find(name, (view) => isField(view) && isInSight(view)));
    keyboard.focus(await seeField());
    await sleep(KEYBOARD_MS);
    const field = await seeField();
    if (field.props.selectTextOnFocus) throw new Error(`${name}: Android selects the text again when the field moves`);
    changes += 1;
    fireInput(field, 'topChange', { text, eventCount: changes });
    return field;
  };
  /** Enters a text and leaves the field, which closes the keyboard. */
  const type = async (name: Name, text: string) => {
    const field = await enter(name, text);
    fireInput(field, 'topEndEditing', { text });
    keyboard.blur(field);
    await sleep(KEYBOARD_MS);
  };
  /** Enters a text and presses "Done" on the keyboard, which closes it. */
  const submit = async (name: Name, text: string) => {
    const field = await enter(name, text);
    fireInput(field, 'topSubmitEditing', { text });
    keyboard.blur(field);
    fireInput(field, 'topEndEditing', { text });
  };
  return { see, scrollTo, press, enter, type, submit };
};
