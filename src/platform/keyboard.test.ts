import { expect, test, vi } from 'vitest';

const { phone } = vi.hoisted(() => {
  const listeners = new Map<string, Set<(event: unknown) => void>>();
  const listenersOf = (name: string) => listeners.get(name) ?? listeners.set(name, new Set()).get(name)!;
  const tell = (name: string) => listenersOf(name).forEach((hear) => hear({ endCoordinates: { screenY: 500 } }));
  const addListener = (name: string, listener: () => void) => {
    listenersOf(name).add(listener);
    return { remove: () => listenersOf(name).delete(listener) };
  };
  return { phone: { tell, addListener } };
});

vi.mock('react-native', () => ({
  Dimensions: { get: () => ({ height: 800 }) },
  // On an iPhone, `Keyboard.metrics` changes only when the keyboard has stopped moving.
  Keyboard: { addListener: phone.addListener, metrics: () => ({ screenY: 500 }) },
  Platform: { OS: 'ios' },
  TextInput: {},
}));

test('on an iPhone, a screen that opens while the keyboard is closing leaves no room for it', async () => {
  // The extension `.ts` imports the phone's version. Without it, the test would get the browser's.
  const { onKeyboardMoved } = await import('./keyboard.ts');
  phone.tell('keyboardWillShow');
  phone.tell('keyboardDidShow');
  const former = vi.fn();
  onKeyboardMoved(former)();
  expect(former.mock.calls).toEqual([[{ top: 500, bottom: 800 }]]);

  phone.tell('keyboardWillHide');
  const next = vi.fn();
  onKeyboardMoved(next);
  phone.tell('keyboardDidHide');
  expect(next).not.toHaveBeenCalled();
  phone.tell('keyboardWillShow');
  expect(next.mock.calls).toEqual([[{ top: 500, bottom: 800 }]]);
});
