import { OWNER } from './keyValueStore.web';

export { beginPage } from './keyValueStore.web';

let listener: (() => void) | undefined;

/** Calls the latest callback when the user signs out, or another one signs in, on another page of the app. */
export const onUserChangedElsewhere = (onChange: () => void): void => {
  const hear = ({ key, newValue }: StorageEvent) => {
    if (key === OWNER && newValue !== sessionStorage.getItem(OWNER)) listener?.();
  };
  if (!listener) window.addEventListener('storage', hear);
  listener = onChange;
};
