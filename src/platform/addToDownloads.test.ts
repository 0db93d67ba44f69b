import { PermissionsAndroid } from 'react-native';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { expect, test, vi } from 'vitest';
import { addToDownloads } from './addToDownloads.ts';

vi.mock('react-native', () => ({
  Platform: { OS: 'android', Version: 28 },
  PermissionsAndroid: { PERMISSIONS: {}, RESULTS: { GRANTED: 'granted' }, request: vi.fn() },
}));
vi.mock('expo-image-picker', () => ({}));
vi.mock('expo-file-system', () => ({
  File: class {
    name = 'labels.pdf';
  },
}));
vi.mock('react-native-blob-util', () => ({
  default: { fs: { dirs: { LegacyDownloadDir: '/Download' }, mkdir: vi.fn(async () => true), cp: vi.fn() } },
}));
vi.mock('./askPermission', () => import('./askPermission.ts'));

test('on Android 9 a file is copied to Downloads, or the user is told which permission is missing', async () => {
  const { cp } = ReactNativeBlobUtil.fs;
  vi.mocked(PermissionsAndroid.request).mockResolvedValueOnce('denied');
  await expect(addToDownloads('file:///app/labels.pdf')).rejects.toThrow('Please allow the app to store files');
  expect(cp).not.toHaveBeenCalled();

  vi.mocked(PermissionsAndroid.request).mockResolvedValueOnce('granted');
  await addToDownloads('file:///app/labels.pdf');
  expect(cp).toHaveBeenCalledWith('/app/labels.pdf', '/Download/Pavora/labels.pdf');
});
