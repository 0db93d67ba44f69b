import type { BarcodeFormat } from 'barcode-detector';
import type { BarcodeType } from 'expo-camera';

export interface BarcodeCameraProps {
  /** Called for each code in view, again and again while it stays there. */
  onRead: (barcode: string) => void;
  /** Whether the phone's light is on. */
  isLit: boolean;
}

/** The barcode formats that the app reads, with their names on phones (keys) and in browsers (values). */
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
