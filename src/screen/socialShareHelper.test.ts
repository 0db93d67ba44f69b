import { beforeEach, expect, test, vi } from 'vitest';
import type { SharedText } from '@/platform/shareText';
import { explainShareFailure, socialShareHelper } from './socialShareHelper';

const sheet = vi.hoisted(() => ({ open: vi.fn(), whatsapp: vi.fn(), permission: vi.fn() }));
vi.mock('@/platform/shareText', () => ({
  sharesPictures: true,
  openShareSheet: sheet.open,
  shareOnWhatsApp: sheet.whatsapp,
}));
vi.mock('@/platform/askPermission', () => ({ askPermission: sheet.permission }));
vi.mock('@/platform/appFolder', () => ({
  openFolder: (name: string) => name,
  pathInFolder: (...parts: string[]) => parts.join('/'),
}));
vi.mock('@/platform/downloadFile', () => ({ downloadFile: async () => ({ bytesWritten: 1 }) }));
vi.mock('@/platform/readPicture', () => ({ readPicture: async (path: string) => path }));

beforeEach(() => {
  vi.resetAllMocks();
  sheet.whatsapp.mockResolvedValue({ success: true });
  sheet.permission.mockResolvedValue(true);
});

const { socialShareStatementVoucher, shareItemOnSocialPlatform } = socialShareHelper;

test.each([
  ['9820012345', '919820012345'],
  ['+919820012345', '+919820012345'],
  ['', ''],
])('the number %j is written to as %j', async (number, recipient) => {
  await socialShareStatementVoucher({ number, defaultType: 'whatsapp', sharingData: { message: 'Link' } });
  expect(sheet.whatsapp).toHaveBeenCalledWith(expect.objectContaining({ message: 'Link' }), recipient);
});

test('items go out with the picture of the first one, if it has any', async () => {
  const filterData = [
    { modelId: 7, name: 'Shirt', thumbnail: 'https://files.test/a.jpg' },
    { modelId: 8, name: 'Shoe', thumbnail: 'https://files.test/b.jpg' },
  ];
  const picturesOf = async (items: object[]) => {
    await shareItemOnSocialPlatform({ defaultType: 'whatsapp', sharingData: { message: 'Link', filterData: items } });
    const [text] = sheet.whatsapp.mock.lastCall as [SharedText];
    return text.pictures;
  };
  expect(await picturesOf(filterData)).toEqual(['data:image/jpeg;base64,Pavora/item_7']);
  expect(await picturesOf([{ modelId: 9, name: 'Cup' }])).toEqual([]);
  expect(await picturesOf([])).toEqual([]);

  sheet.permission.mockResolvedValue(false);
  await expect(picturesOf(filterData)).rejects.toThrow('Please allow to share items');
});

test('a closed list of apps is a failure, but not one to complain of', async () => {
  sheet.open.mockRejectedValue(new Error('User did not share'));
  const failure = await socialShareStatementVoucher({ defaultType: 'All' }).catch((reason: unknown) => reason);
  expect(explainShareFailure(failure)).toBeUndefined();
  expect(explainShareFailure(new Error('No app takes texts'))).toBe('Something went wrong');
});
