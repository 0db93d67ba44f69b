/** The page's own address. */
export const readLaunchLink = async (): Promise<string | null> => window.location.href;

/** Hears when another address of the app is entered over the running page. Call the result to stop. */
export const onLink = (follow: (link: string) => void): (() => void) => {
  let address = window.location.href;
  const look = () => {
    // Each press of the back button tells of a change, too, and stays at the same address.
    if (window.location.href === address) return;
    address = window.location.href;
    follow(address);
  };
  const occasions = ['hashchange', 'popstate'];
  occasions.forEach((occasion) => window.addEventListener(occasion, look));
  return () => occasions.forEach((occasion) => window.removeEventListener(occasion, look));
};
