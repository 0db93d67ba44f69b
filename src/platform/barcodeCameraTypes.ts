import type { BarcodeFormat } from 'barcode-detector';
import type { BarcodeType } from 'expo-camera';

export interface BarcodeCameraProps {
  /** Told of each code in view, again and again as long as it stays there. */
  onRead: (barcode: string) => void;
  /** Lights what the camera looks at. */
  isLit: boolean;
}

/** What goods and shelves are labelled with, by the names that phones and browsers have for it. */
export const barcodeTypes = {
  ean13: 'ean_13',
  ean8: 'ean_8',
  upc_a: 'upc_a',
  upc_e: 'upc_e',
  code128: 'code_128',
  code39: 'code_39',
  code93: 'code_93',
  codabar: 'codabar',
  itf14: 'itf',
  qr: 'qr_code',
} satisfies Partial<Record<BarcodeType, BarcodeFormat>>;
