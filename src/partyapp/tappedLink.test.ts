import { beforeEach, expect, test, vi } from 'vitest';
import { onLink, readLaunchLink } from '@/platform/appLinks';
import { localStorageHelper } from '@/services/localStorage';
import { forgetLink, listenForLinks, onTappedLink } from './tappedLink';

vi.mock('@/platform/appLinks');
vi.mock('@/resources/environment', async (original) => ({
  ...(await original<object>()),
  DEEPLINK_URL: 'https://pavora.example/view/',
}));

const linkTo = (id: string) => `https://pavora.example/view/shared-voucher/${id}`;
const settled = () => new Promise((done) => setTimeout(done));

let tap: (address: string) => Promise<void>;

const start = async (launchLink: string | null) => {
  vi.mocked(readLaunchLink).mockResolvedValue(launchLink);
  vi.mocked(onLink).mockImplementation((follow) => {
    tap = async (address) => {
      follow(address);
      await settled();
    };
    return () => {};
  });
  listenForLinks();
  await settled();
};

const signIn = (userId: string) => vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue(userId);

/** Shows the list of businesses until the user signs out. Returns the ids of the links that have opened. */
const showList = async (whileShown?: () => unknown) => {
  const opened: string[] = [];
  const stop = onTappedLink(({ shareStatusId }) => opened.push(shareStatusId));
  await settled();
  await whileShown?.();
  stop();
  return opened;
};

beforeEach(() => {
  forgetLink();
  signIn('');
});

test('the link that started the app, or a later one, opens once, after the user has signed in', async () => {
  await start(linkTo('first'));
  await tap('https://pavora.example/');
  signIn('kavya');
  expect(await showList(forgetLink)).toEqual(['first']);
  expect(await showList()).toEqual([]);

  signIn('');
  await tap(linkTo('second'));
  signIn('kavya');
  expect(await showList(() => tap(linkTo('third')))).toEqual(['second', 'third']);
});

test('a link that was opened with an expired sign-in opens again, but only for the same user', async () => {
  await start(null);
  signIn('kavya');
  await tap(linkTo('bill'));
  expect(await showList()).toEqual(['bill']);
  expect(await showList()).toEqual(['bill']);
  signIn('ravi');
  expect(await showList()).toEqual([]);
  signIn('kavya');
  expect(await showList()).toEqual([]);
});
