import { onLink, readLaunchLink } from '@/platform/appLinks';
import { signedInUserId } from '@/services/task';
import { readSharedLink, type SharedLink } from './sharedLink';

/**
 * The link that was tapped last, until the user has come back from it. Nobody may have signed in yet, and a sign-in that has
 * ended is only noticed when the link opens: it then opens again, but for nobody else.
 */
let tapped: { link: SharedLink; userId: string } | undefined;

/** The list of businesses, as long as there is one. */
let tellList: (() => Promise<void>) | undefined;

const hold = async (address: string | null): Promise<void> => {
  const link = readSharedLink(address);
  if (!link) return;
  tapped = { link, userId: await signedInUserId() };
  await tellList?.();
};

/** To be called when the app begins: a phone tells of each link once. Call the result to stop. */
export const holdLinks = (): (() => void) => {
  readLaunchLink().then(hold, () => undefined);
  return onLink((address) => void hold(address));
};

/** Hears of the links that are to be opened, the one that has waited included. Call the result to stop. */
export const onTappedLink = (open: (link: SharedLink) => void): (() => void) => {
  tellList = async () => {
    const userId = await signedInUserId();
    if (tapped?.userId && tapped.userId !== userId) forgetLink();
    if (!tapped) return;
    tapped.userId = userId;
    open(tapped.link);
  };
  void tellList();
  return () => {
    tellList = undefined;
  };
};

/** It has been read, or cannot be. */
export const forgetLink = (): void => {
  tapped = undefined;
};
