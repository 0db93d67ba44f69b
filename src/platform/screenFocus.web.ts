/** Whether neither the element nor anything around it is hidden. */
export const isDrawn = (element: Element): boolean => element.getClientRects().length > 0;

/** A screen, or a dialog that covers one. */
const LAYER = 'main, [role=dialog]';

/** The element that last had the focus in each layer. */
const places = new WeakMap<Element, HTMLElement>();

window.addEventListener('focusin', ({ target }) => {
  const layer = target instanceof HTMLElement && target.closest(LAYER);
  if (layer) places.set(layer, target);
});

const page = document.documentElement;
// While the page has this attribute, `public/index.html` hides the ring around the focused element.
const FINGERS = 'data-fingers';
const usesFingers = () => page.hasAttribute(FINGERS);
window.addEventListener('pointerdown', (event) => page.toggleAttribute(FINGERS, event.pointerType === 'touch'), true);
window.addEventListener('keydown', ({ key }) => key === 'Tab' && page.removeAttribute(FINGERS), true);

/** On a touch screen, focusing a field would open the keyboard although the user has not tapped it. */
const canReturnTo = (place?: HTMLElement) =>
  place && isDrawn(place) && !(usesFingers() && place.matches('input, textarea')) ? place : undefined;

/** Returns the focus to where it was in this layer, or to the top of a layer that has just opened. */
export const focusLayer = (layer: HTMLElement): void => {
  // A field in the layer may already have taken the focus.
  if (layer.contains(document.activeElement)) return;
  (canReturnTo(places.get(layer)) ?? layer).focus({ preventScroll: true });
};

/** Focuses a field of any kind, unless the user works by touch. The form itself scrolls to the field. */
export const focusInto = (field: HTMLElement): void => {
  const place = field.querySelector<HTMLElement>('input, textarea, button, [tabindex="0"]');
  if (!usesFingers()) place?.focus({ preventScroll: true });
};

/** Finds a new place for the focus when the focused element has been removed, or disabled for a while. */
export const restoreFocus = (): void => {
  if (document.activeElement !== document.body) return;
  const layers = [...document.querySelectorAll<HTMLElement>(LAYER)];
  const top = layers.findLast((layer) => isDrawn(layer) && !layer.closest('[aria-hidden=true]'));
  if (top) focusLayer(top);
};
