import { printAsync } from 'expo-print';

/** Ends when the phone's print dialog has closed; fails when nothing was printed. */
export const printPdf = (address: string): Promise<void> => printAsync({ uri: address });
