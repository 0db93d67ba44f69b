import { beforeEach, expect, test, vi } from 'vitest';
import type { SharedText } from '@/platform/shareText';
import { explainShareFailure, socialShareHelper } from './socialShareHelper';

const device = vi.hoisted(() => ({ openShareSheet: vi.fn(), shareOnWhatsApp: vi.fn(), fetchPicture: vi.fn() }));
vi.mock('@/platform/shareText', () => device);

beforeEach(() => {
  vi.resetAllMocks();
  device.shareOnWhatsApp.mockResolvedValue({ success: true });
  device.fetchPicture.mockImplementation(async (_address: string, name: string) => `cache/${name}`);
});

const { socialShareStatementVoucher, shareItemOnSocialPlatform } = socialShareHelper;

test.each([
  ['9820012345', '919820012345'],
  ['+91 98200-12345', '919820012345'],
  ['098200 12345', '919820012345'],
  ['+971 50 123 4567', '971501234567'],
  ['', ''],
])('a message to the number %j is sent to %j', async (number, recipient) => {
  await socialShareStatementVoucher({ number, defaultType: 'whatsapp', sharingData: { message: 'Link' } });
  expect(device.shareOnWhatsApp).toHaveBeenCalledWith(expect.objectContaining({ message: 'Link' }), recipient);
});

test('items are shared with the picture of the first one, if it has any', async () => {
  const filterData = [
    { modelId: 7, name: 'Shirt', thumbnail: 'https://files.test/a.jpg' },
    { modelId: 8, name: 'Shoe', thumbnail: 'https://files.test/b.jpg' },
  ];
  const pictureOf = async (items: object[]) => {
    await shareItemOnSocialPlatform({ defaultType: 'whatsapp', sharingData: { message: 'Link', filterData: items } });
    const [text] = device.shareOnWhatsApp.mock.lastCall as [SharedText];
    return text.picture;
  };
  expect(await pictureOf(filterData)).toBe('cache/item_7.jpg');
  expect(await pictureOf([{ modelId: 9, name: 'Cup' }])).toBeUndefined();
  expect(await pictureOf([])).toBeUndefined();
});

test('closing the list of apps counts as a failure, but shows no error', async () => {
  device.openShareSheet.mockRejectedValue(new Error('User did not share'));
  const failure = await socialShareStatementVoucher({ defaultType: 'All' }).catch((reason: unknown) => reason);
  expect(explainShareFailure(failure)).toBeUndefined();
  expect(explainShareFailure(new Error('No app takes texts'))).toBe('Something went wrong');
});
