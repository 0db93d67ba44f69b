import { Linking, Platform } from 'react-native';
import RNShare from 'react-native-share';
import { beforeEach, expect, test, vi } from 'vitest';
// The extension `.ts` imports the phone's version. Without it, the test would get the browser's.
import { shareOnWhatsApp } from './shareText.ts';

vi.mock('react-native-share', () => ({
  default: {
    Social: { WHATSAPP: 'whatsapp', WHATSAPPBUSINESS: 'whatsappbusiness' },
    isPackageInstalled: vi.fn(),
    shareSingle: vi.fn(async () => ({ success: true })),
  },
}));
vi.mock('./fetchFile', () => ({ fetchToCache: undefined }));

const text = { title: 'Pavora', subject: 'Share', message: 'Bill & link' };

beforeEach(() => {
  vi.clearAllMocks();
  Platform.OS = 'android';
});

test.each([
  [['com.whatsapp'], 'whatsapp'],
  [['com.whatsapp.w4b'], 'whatsappbusiness'],
])('with %j installed, a picture is shared through that app', async (installed, social) => {
  vi.mocked(RNShare.isPackageInstalled).mockImplementation(async (id) => ({
    isInstalled: installed.includes(id),
    message: '',
  }));
  expect(await shareOnWhatsApp({ ...text, picture: 'file:///cup.jpg' }, '919820012345')).toEqual({ success: true });
  expect(RNShare.shareSingle).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ social, url: 'file:///cup.jpg', whatsAppNumber: '919820012345' }),
  );
});

test('without WhatsApp, sharing fails', async () => {
  vi.mocked(RNShare.isPackageInstalled).mockResolvedValue({ isInstalled: false, message: '' });
  await expect(shareOnWhatsApp({ ...text, picture: 'file:///cup.jpg' }, '')).rejects.toThrow('not installed');
  const openURL = vi.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app opens this'));
  await expect(shareOnWhatsApp(text, '919820012345')).rejects.toThrow('not installed');
  expect(openURL).toHaveBeenCalledWith('whatsapp://send?phone=919820012345&text=Bill%20%26%20link');
});
