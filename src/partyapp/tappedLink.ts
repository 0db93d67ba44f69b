import { onLink, readLaunchLink } from '@/platform/appLinks';
import { signedInUserId } from '@/services/task';
import { readSharedLink, type SharedLink } from './sharedLink';

/**
 * The link that the user tapped last, kept until they return from it. If nobody is signed in, it opens after the
 * sign-in. If the sign-in turns out to have expired when the link opens, the link opens again after the next one, but
 * only for the same user.
 */
let tapped: { link: SharedLink; userId: string } | undefined;

/** Opens the stored link. Only defined while the list of businesses exists, from which links are opened. */
let openPendingLink: (() => Promise<void>) | undefined;

const storeLink = async (address: string | null): Promise<void> => {
  const link = readSharedLink(address);
  if (!link) return;
  tapped = { link, userId: await signedInUserId() };
  await openPendingLink?.();
};

/**
 * Call this when the app starts, because the phone reports each link only once. Returns a function that stops
 * listening.
 */
export const listenForLinks = (): (() => void) => {
  readLaunchLink().then(storeLink, () => undefined);
  return onLink((address) => void storeLink(address));
};

/** Calls `open` for each tapped link, including one that is already waiting. Returns a function that stops this. */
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
