interface Connection {
  saveData?: boolean;
  effectiveType?: string;
}

/** If the user saves data or the connection is slow, nothing is loaded before the user asks for it. */
const isCostly = () => {
  const { connection } = navigator as Navigator & { connection?: Connection };
  return connection?.saveData === true || /2g$/.test(connection?.effectiveType ?? '');
};

const PATIENCE_MS = 1000;

/**
 * Runs the callback when the page has nothing else to do, to load what the user may need next. Call the result to stop.
 */
export const whenIdle = (run: () => void): (() => void) => {
  if (isCostly()) return () => {};
  let idle: number | undefined;
  // Safari has no `requestIdleCallback`.
  const ask = () => (window.requestIdleCallback ? (idle = window.requestIdleCallback(run)) : run());
  const timer = setTimeout(ask, PATIENCE_MS);
  return () => {
    clearTimeout(timer);
    if (idle !== undefined) window.cancelIdleCallback(idle);
  };
};
