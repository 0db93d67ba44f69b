import { onLink, readLaunchLink } from '@/platform/appLinks';
import { signedInUserId } from '@/services/task';
import { readSharedLink, type SharedLink } from './sharedLink';

/**
 * The latest tapped link, kept until the user returns from it. It waits until somebody has signed in. An expired
 * sign-in is only noticed when the link opens, so it opens again after the next sign-in, but only for the same user.
 */
let tapped: { link: SharedLink; userId: string } | undefined;

/** Opens the link from the list of businesses; undefined while that list does not exist. */
let openPendingLink: (() => Promise<void>) | undefined;

const storeLink = async (address: string | null): Promise<void> => {
  const link = readSharedLink(address);
  if (!link) return;
  tapped = { link, userId: await signedInUserId() };
  await openPendingLink?.();
};

/** Call this when the app starts, since a phone reports each link only once. Returns a function that stops it. */
export const listenForLinks = (): (() => void) => {
  readLaunchLink().then(storeLink, () => undefined);
  return onLink((address) => void storeLink(address));
};

/** Calls `open` for each tapped link, including one that has been waiting. Returns a function that stops it. */
export const onTappedLink = (open: (link: SharedLink) => void): (() => void) => {
  openPendingLink = async () => {
    const userId = await signedInUserId();
    if (tapped?.userId && tapped.userId !== userId) forgetLink();
    if (!tapped) return;
    tapped.userId = userId;
    open(tapped.link);
  };
  void openPendingLink();
  return () => {
    openPendingLink = undefined;
  };
};

/** Call this when the user has returned from the link, or if it cannot be opened. */
export const forgetLink = (): void => {
  tapped = undefined;
};
