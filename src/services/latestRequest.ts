/**
 * For requests whose replies go to the same place, where a late reply must not replace a newer one. Each call of the
 * result counts a new request, and returns a function that tells whether that request is still the latest.
 */
export const createRequestCounter = (): (() => () => boolean) => {
  let latest = 0;
  return () => {
    latest += 1;
    const own = latest;
    return () => own === latest;
  };
};
