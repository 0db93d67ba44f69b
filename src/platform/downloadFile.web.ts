import type { DownloadResult } from './downloadFile';

const MINUTE = 60_000;

/** Saves the file through the browser's own download. Only the file name is taken from the path. */
export const downloadFile = async (address: string, path: string): Promise<DownloadResult> => {
  const reply = await fetch(address);
  if (!reply.ok) throw new Error(`Download refused with status ${reply.status}`);
  const content = await reply.blob();
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), MINUTE);
  return { bytesWritten: content.size };
};
