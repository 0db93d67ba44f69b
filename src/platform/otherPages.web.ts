let listener: ((key: string) => void) | undefined;

/** Tells which entry of the common store another page of the app has changed or removed. The last caller hears it. */
export const onStoredElsewhere = (onChange: (key: string) => void): void => {
  if (!listener) window.addEventListener('storage', ({ key }) => listener?.(key?.split(':').at(-1) ?? ''));
  listener = onChange;
};
