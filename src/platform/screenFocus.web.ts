/** Neither hidden itself nor in anything hidden. */
export const isDrawn = (element: Element): boolean => element.getClientRects().length > 0;

/** A screen, or what lies over one. */
const LAYER = 'main, [role=dialog]';

/** Where the focus was last in each of them. */
const places = new WeakMap<Element, HTMLElement>();

window.addEventListener('focusin', ({ target }) => {
  const layer = target instanceof HTMLElement && target.closest(LAYER);
  if (layer) places.set(layer, target);
});

const page = document.documentElement;
// `public/index.html` draws no ring around what has the focus while it is there.
const FINGERS = 'data-fingers';
const usesFingers = () => page.hasAttribute(FINGERS);
window.addEventListener('pointerdown', (event) => page.toggleAttribute(FINGERS, event.pointerType === 'touch'), true);
window.addEventListener('keydown', ({ key }) => key === 'Tab' && page.removeAttribute(FINGERS), true);

/** The focus in a field brings up a phone's keyboard, which nobody has asked for. */
const canReturnTo = (place?: HTMLElement) =>
  place && isDrawn(place) && !(usesFingers() && place.matches('input, textarea')) ? place : undefined;

/** The focus goes back to where it was in the layer, and begins at the top of one that has just opened. */
export const focusLayer = (layer: HTMLElement): void => {
  // A field of it may have asked for the focus already.
  if (layer.contains(document.activeElement)) return;
  (canReturnTo(places.get(layer)) ?? layer).focus({ preventScroll: true });
};

/** Puts whoever uses keys or a mouse into a field, whatever its kind. Its form scrolls there by itself. */
export const focusInto = (field: HTMLElement): void => {
  const place = field.querySelector<HTMLElement>('input, textarea, button, [tabindex="0"]');
  if (!usesFingers()) place?.focus({ preventScroll: true });
};

/** For when nothing has the focus any more, as what had it is gone or was not to be pressed for a while. */
export const findFocus = (): void => {
  if (document.activeElement !== document.body) return;
  const layers = [...document.querySelectorAll<HTMLElement>(LAYER)];
  const top = layers.findLast((layer) => isDrawn(layer) && !layer.closest('[aria-hidden=true]'));
  if (top) focusLayer(top);
};
