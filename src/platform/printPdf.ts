import { printAsync } from 'expo-print';
import { fetchToPassOn } from './fetchFile';

export interface PrintRequest {
  address: string;
  /** Proposed to whoever keeps the document instead of printing it. */
  name: string;
  /** The document may take a while to come. */
  isWanted: () => boolean;
}

/** What an iPhone calls it when the user closes the print dialog. */
const CLOSED = 'ERR_PRINT_INCOMPLETE';

/**
 * Fails when there is nothing to print or no printing. The print dialog of Android ends the app when it cannot load what
 * it was given, so that it gets a file.
 */
export const printPdf = async ({ address, name, isWanted }: PrintRequest): Promise<void> => {
  const uri = await fetchToPassOn(address, name.replaceAll('/', '-'));
  if (!isWanted()) return;
  await printAsync({ uri }).catch((failure: { code?: unknown }) => {
    if (failure.code !== CLOSED) throw failure;
  });
};
