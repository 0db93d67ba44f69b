interface BrowserKeyEvent {
  key?: string;
  preventDefault: () => void;
  stopPropagation: () => void;
}

/**
 * Keys that a widget answers to in a browser, beyond Enter. A phone presses what has the focus by itself, and its
 * events carry no `key`.
 */
export const onKeys = (actions: Record<string, () => void>): object => ({
  onKeyDownCapture: (event: BrowserKeyEvent) => {
    const action = event.key === undefined ? undefined : actions[event.key];
    if (!action) return;
    event.preventDefault();
    event.stopPropagation();
    action();
  },
});
