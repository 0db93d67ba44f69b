import type { DownloadResult } from './downloadFile';

const MINUTE = 60_000;

/** Hands the file to the browser, which keeps it among its downloads; the path only gives it its name. */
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
