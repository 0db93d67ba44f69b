/** The page's own URL. */
export const readLaunchLink = async (): Promise<string | null> => window.location.href;

/** Calls `follow` when the user enters another URL of the app in the open page. Call the result to stop. */
export const onLink = (follow: (link: string) => void): (() => void) => {
  let address = window.location.href;
  const look = () => {
    // The back button triggers these events too, but the URL stays the same.
    if (window.location.href === address) return;
    address = window.location.href;
    follow(address);
  };
  const occasions = ['hashchange', 'popstate'];
  occasions.forEach((occasion) => window.addEventListener(occasion, look));
  return () => occasions.forEach((occasion) => window.removeEventListener(occasion, look));
};
