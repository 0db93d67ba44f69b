import { closeSync, fsyncSync, openSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** Makes sure that new and renamed files in a folder survive a power cut. Windows does so by itself. */
export const syncFolder = (folder: string): void => {
  if (process.platform === 'win32') return;
  const opened = openSync(folder, 'r');
  fsyncSync(opened);
  closeSync(opened);
};

/** Writes a file so that it survives a power cut. Only the user who runs the backend can read it. */
export const writeDurably = (path: string, content: string | Uint8Array): void => {
  writeFileSync(path, content, { mode: 0o600, flush: true });
  syncFolder(dirname(path));
};
