import { closeSync, fsyncSync, openSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** What has been named anew in a folder is there by its name after a power cut. Windows sees to that itself. */
export const keepNames = (folder: string): void => {
  if (process.platform === 'win32') return;
  const opened = openSync(folder, 'r');
  fsyncSync(opened);
  closeSync(opened);
};

/** Writes a file that the books are about to name, for this user alone: a power cut takes neither it nor a part of it. */
export const writeLasting = (path: string, content: string | Uint8Array): void => {
  writeFileSync(path, content, { mode: 0o600, flush: true });
  keepNames(dirname(path));
};
