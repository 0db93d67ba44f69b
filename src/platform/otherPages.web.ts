import { OWNER } from './keyValueStore.web';

export { beginPage } from './keyValueStore.web';

let listener: (() => void) | undefined;

/** Tells that the user has signed out, or another one in, on another page of the app. The last caller hears it. */
export const onOtherUser = (onChange: () => void): void => {
  const hear = ({ key, newValue }: StorageEvent) => {
    if (key === OWNER && newValue !== sessionStorage.getItem(OWNER)) listener?.();
  };
  if (!listener) window.addEventListener('storage', hear);
  listener = onChange;
};
