import { shareAsync } from 'expo-sharing';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { expect, test, vi } from 'vitest';
// The extension `.ts` imports the phone's version. Without it, the test would get the browser's.
import { openFile } from './openFile.ts';

vi.mock('expo-file-system', () => ({}));
vi.mock('expo-intent-launcher', () => ({}));
vi.mock('expo-sharing', () => ({ shareAsync: vi.fn(async () => undefined) }));
vi.mock('react-native-blob-util', () => ({ default: { ios: { openDocument: vi.fn(async () => undefined) } } }));
vi.mock('./isAndroid', () => ({ isAndroid: () => false }));

test('an iPhone opens a file by its plain path, and offers to share one that it cannot show', async () => {
  const { openDocument } = ReactNativeBlobUtil.ios;
  openFile('file:///Pavora/Bill%20%E0%A4%9A.pdf', 'application/pdf');
  await vi.waitFor(() => expect(openDocument).toHaveBeenCalledWith('/Pavora/Bill च.pdf'));
  expect(shareAsync).not.toHaveBeenCalled();

  vi.mocked(openDocument).mockRejectedValueOnce(new Error('document is not supported'));
  openFile('file:///Pavora/book.tally', 'text/plain');
  await vi.waitFor(() =>
    expect(shareAsync).toHaveBeenCalledWith('file:///Pavora/book.tally', { mimeType: 'text/plain' }),
  );
});
