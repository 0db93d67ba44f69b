import { openLink } from './openLink';
import type { PrintRequest } from './printPdf';

const MINUTE = 60_000;

/** A page may print a document of its own only, so that it prints a copy. Without one the user prints from a tab. */
export const printPdf = async ({ address, isWanted }: PrintRequest): Promise<void> => {
  try {
    const reply = await fetch(address);
    if (!reply.ok) throw new Error(`PDF refused with status ${reply.status}`);
    const content = await reply.blob();
    if (isWanted()) print(URL.createObjectURL(content));
  } catch {
    if (isWanted()) await openLink(address);
  }
};

/** Nobody tells when the dialog has closed, and the copy has to last until then. */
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
