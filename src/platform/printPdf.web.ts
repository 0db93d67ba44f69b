import { isIphone } from './isIphone.web';
import { openLink } from './openLink';
import type { PrintRequest } from './printPdf';

const MINUTE = 60_000;

/**
 * A page can only print documents of its own website, so this prints a downloaded copy. If the download fails, the
 * document opens in a new tab, where the user can print it. iPhones always use the new tab, because they would print
 * only the first page of the copy.
 */
export const printPdf = async ({ address, isWanted }: PrintRequest): Promise<void> => {
  if (isIphone()) return openLink(address);
  try {
    const reply = await fetch(address);
    if (!reply.ok) throw new Error(`PDF refused with status ${reply.status}`);
    const content = await reply.blob();
    if (isWanted()) print(URL.createObjectURL(content));
  } catch {
    if (isWanted()) await openLink(address);
  }
};

/**
 * Prints from a hidden frame. Browsers do not report when the print dialog closes, so the copy is kept for a minute.
 */
const print = (copy: string) => {
  const frame = document.createElement('iframe');
  frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0; visibility: hidden';
  frame.onload = () => frame.contentWindow?.print();
  frame.src = copy;
  document.body.append(frame);
  setTimeout(() => {
    frame.remove();
    URL.revokeObjectURL(copy);
  }, MINUTE);
};
