import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';
import { isIphone } from './isIphone.web';
import { answerWidgetKeys } from './widgetKeys.web';

/**
 * An iPhone zooms in when a field with small text gets the focus, and does not zoom out again. This limit prevents
 * that. It is set only on iPhones, because on other phones it would stop users from zooming with their fingers.
 */
const keepFieldsFromZooming = () => {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport && isIphone()) viewport.content += ', maximum-scale=1';
};

/** A browser has no native part that starts the interface by name, so it starts at once. */
export const startApp = (_name: string, App: ComponentType): void => {
  keepFieldsFromZooming();
  answerWidgetKeys();
  registerRootComponent(App);
};
