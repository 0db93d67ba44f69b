import { File } from 'expo-file-system';
import { expect, test, vi } from 'vitest';
import { fetchToCache } from './fetchFile';

vi.mock('./isAndroid', () => ({ isAndroid: () => true }));
vi.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  File: class {
    static downloadFileAsync = vi.fn();
    exists = false;
    uri: string;
    constructor(folder: string, name: string) {
      this.uri = `${folder}/${name}`;
    }
    move({ uri }: { uri: string }) {
      this.uri = uri;
    }
  },
}));

test('a download that times out on Android is repeated, but not forever', async () => {
  const download = vi.mocked(File.downloadFileAsync).mockRejectedValue(new Error('timeout'));
  await expect(fetchToCache('https://files.test/ab12', 'Bill.pdf')).rejects.toThrow('timeout');

  download.mockRejectedValueOnce(new Error('timeout')).mockImplementation(async (_address, target) => target as File);
  await expect(fetchToCache('https://files.test/ab12', 'Bill.pdf')).resolves.toBe('file:///cache/Bill.pdf');
});
