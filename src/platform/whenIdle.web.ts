interface Connection {
  saveData?: boolean;
  effectiveType?: string;
}

/** Whoever pays for each megabyte, or waits long for it, gets only what he asks for. */
const isCostly = () => {
  const { connection } = navigator as Navigator & { connection?: Connection };
  return connection?.saveData === true || /2g$/.test(connection?.effectiveType ?? '');
};

const PATIENCE_MS = 1000;

/** Runs it once the page has nothing else to do, for what nobody has asked for yet. Call the result to stop. */
export const whenIdle = (run: () => void): (() => void) => {
  if (isCostly()) return () => {};
  let idle: number | undefined;
  // Safari tells nobody when it is idle.
  const ask = () => (window.requestIdleCallback ? (idle = window.requestIdleCallback(run)) : run());
  const timer = setTimeout(ask, PATIENCE_MS);
  return () => {
    clearTimeout(timer);
    if (idle !== undefined) window.cancelIdleCallback(idle);
  };
};
