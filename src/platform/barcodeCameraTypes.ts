import type { BarcodeType } from 'expo-camera';

export interface BarcodeCameraProps {
  /** Told of each code in view, again and again as long as it stays there. It may not change: a browser keeps the first. */
  onRead: (barcode: string) => void;
  /** Lights what the camera looks at. */
  isLit: boolean;
}

/** What goods and shelves are labelled with. */
export const barcodeTypes: BarcodeType[] = [
  'ean13',
  'ean8',
  'upc_a',
  'upc_e',
  'code128',
  'code39',
  'code93',
  'codabar',
  'itf14',
  'qr',
];
