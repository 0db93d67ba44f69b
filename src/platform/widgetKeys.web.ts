/** Widgets in which the arrows lead from part to part, and what their parts are. */
const partRoles: Record<string, string> = { radiogroup: 'radio', tablist: 'tab', menu: 'menuitem', listbox: 'option' };

const steps: Record<string, number> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** These are pressed with the keys that press a button. */
const PRESSABLE =
  '[role=checkbox], [role=combobox], [role=menuitem], [role=option], [role=radio], [role=switch], [role=tab]';

const partsOf = (group: Element) =>
  [...group.querySelectorAll<HTMLElement>(`[role=${partRoles[group.getAttribute('role') ?? '']}]`)].filter(
    (part) => part.offsetParent && part.ariaDisabled !== 'true',
  );

const isChosen = (part: Element) => part.ariaChecked === 'true' || part.ariaSelected === 'true';

/** The Tab key comes once to each group: to the part that has the focus, or else to the chosen one. */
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
  // A long list of options draws further ones as it scrolls, so that its ends are not known.
  const next = position + steps[key];
  return group?.role === 'listbox' ? parts[next] : parts.at(next % parts.length);
};

/**
 * With these keys the toolkit's widgets behave as those of the browser itself, which is what users of a keyboard or a
 * screen reader expect.
 */
export const answerWidgetKeys = (): void => {
  const onKeyDown = (event: KeyboardEvent) => {
    const { key, target } = event;
    if (event.altKey || event.ctrlKey || event.metaKey || !(target instanceof HTMLElement)) return;
    const { role } = target;
    if (key === 'Tab') {
      // Whoever leaves an open drop-down takes what they have come to.
      if (role === 'option') target.click();
      return arrangeTabStops();
    }

    const opensList = role === 'combobox' && key in steps;
    if (opensList || ((key === ' ' || key === 'Enter') && target.matches(PRESSABLE))) {
      // A key that is held down must not choose at once in the list that it has opened.
      if (!event.repeat) target.click();
    } else if (key in steps || key === 'Home' || key === 'End') {
      const next = neighbourOf(target, key);
      if (!next) return;
      next.focus();
      // Whoever moves on among radio buttons chooses.
      if (next.role === 'radio') next.click();
    } else return;
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('keydown', onKeyDown, true);
  // The toolkit gives the focus of an opened menu to the list around its entries.
  window.addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement && target.role === 'menu') partsOf(target)[0]?.focus();
  });
};
