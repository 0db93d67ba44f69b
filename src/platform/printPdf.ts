import { printAsync } from 'expo-print';
import { fetchToCache } from './fetchFile';

export interface PrintRequest {
  address: string;
  /** The file name suggested to users who save the document instead of printing it. */
  name: string;
  /** Called after the download, which may take a while. False if the user has left the screen by then. */
  isWanted: () => boolean;
}

/** The iPhone's error code for a print dialog that the user has closed. */
const CLOSED = 'ERR_PRINT_INCOMPLETE';

/**
 * Downloads the document before printing it, because Android's print dialog crashes the app if it cannot load its
 * document. Fails if the download or the printing fails.
 */
export const printPdf = async ({ address, name, isWanted }: PrintRequest): Promise<void> => {
  const uri = await fetchToCache(address, name.replaceAll('/', '-'));
  if (!isWanted()) return;
  await printAsync({ uri }).catch((failure: { code?: unknown }) => {
    if (failure.code !== CLOSED) throw failure;
  });
};
