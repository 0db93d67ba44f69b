import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';
import { answerWidgetKeys } from './widgetKeys.web';

/**
 * An iPhone enlarges the page when a field with small text gets the focus, and leaves it so. This limit stops that and
 * nothing else there; other phones would lose the zoom of the fingers to it.
 */
const keepFieldsFromZooming = () => {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport && /iPhone|iPad|iPod/.test(navigator.userAgent)) viewport.content += ', maximum-scale=1';
};

/** In a browser nobody asks for the interface by name: it starts at once. */
export const startApp = (_name: string, App: ComponentType): void => {
  keepFieldsFromZooming();
  answerWidgetKeys();
  registerRootComponent(App);
};
