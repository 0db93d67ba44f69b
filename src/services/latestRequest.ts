/**
 * For requests that fill one place: each call of the result counts a new one, and the question that it returns is
 * answered with false once a later one has gone out. The older reply is then told to its caller but not stored.
 */
export const countRequests = (): (() => () => boolean) => {
  let latest = 0;
  return () => {
    latest += 1;
    const own = latest;
    return () => own === latest;
  };
};
