/** Widgets in which the arrow keys move between the parts, with the role of those parts. */
const partRoles: Record<string, string> = { radiogroup: 'radio', tablist: 'tab', menu: 'menuitem', listbox: 'option' };

const steps: Record<string, number> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** The space bar and the Enter key press these like a button. */
const PRESSABLE =
  '[role=checkbox], [role=combobox], [role=menuitem], [role=option], [role=radio], [role=switch], [role=tab]';

const partsOf = (group: Element) =>
  [...group.querySelectorAll<HTMLElement>(`[role=${partRoles[group.getAttribute('role') ?? '']}]`)].filter(
    (part) => part.offsetParent && part.ariaDisabled !== 'true',
  );

const isChosen = (part: Element) => part.ariaChecked === 'true' || part.ariaSelected === 'true';

/** The Tab key stops only once in each group: at the focused part, or else at the selected one. */
const arrangeTabStops = () => {
  for (const group of document.querySelectorAll('[role=radiogroup], [role=tablist], [role=menu]')) {
    const parts = partsOf(group);
    const stop = parts.find((part) => part === document.activeElement) ?? parts.find(isChosen) ?? parts[0];
    parts.forEach((part) => (part.tabIndex = part === stop ? 0 : -1));
  }
};

const neighbourOf = (part: HTMLElement, key: string) => {
  const group = part.closest('[role=radiogroup], [role=tablist], [role=menu], [role=listbox]');
  const parts = group ? partsOf(group) : [];
  const position = parts.indexOf(part);
  if (position < 0) return undefined;
  if (key === 'Home') return parts[0];
  if (key === 'End') return parts.at(-1);
  // The arrow keys go from the last part to the first, except in a list box: a long one renders more options as it
  // scrolls, so its last option is not known here.
  const next = position + steps[key];
  return group?.role === 'listbox' ? parts[next] : parts.at(next % parts.length);
};

/**
 * Makes React Native's widgets react to keys like the browser's own, as users of a keyboard or screen reader expect.
 */
export const answerWidgetKeys = (): void => {
  const onKeyDown = (event: KeyboardEvent) => {
    const { key, target } = event;
    if (event.altKey || event.ctrlKey || event.metaKey || !(target instanceof HTMLElement)) return;
    const { role } = target;
    if (key === 'Tab') {
      // Leaving an open drop-down selects the option that the user has moved to.
      if (role === 'option') target.click();
      return arrangeTabStops();
    }

    const opensList = role === 'combobox' && key in steps;
    if (opensList || ((key === ' ' || key === 'Enter') && target.matches(PRESSABLE))) {
      // A key that is held down must not immediately select an option in the list that it has opened.
      if (!event.repeat) target.click();
    } else if (key in steps || key === 'Home' || key === 'End') {
      const next = neighbourOf(target, key);
      if (!next) return;
      next.focus();
      // Moving to another radio button selects it.
      if (next.role === 'radio') next.click();
    } else return;
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('keydown', onKeyDown, true);
  // When a menu opens, React Native focuses the list around its entries.
  window.addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement && target.role === 'menu') partsOf(target)[0]?.focus();
  });
};
