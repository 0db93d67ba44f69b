import { type BarcodeType, CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';
import { type BarcodeCameraProps, barcodeTypes } from './barcodeCameraTypes';

export type { BarcodeCameraProps } from './barcodeCameraTypes';

const settings = { barcodeTypes: Object.keys(barcodeTypes) as BarcodeType[] };

/**
 * Whether the screen also has a field for typing the code. Phones need none: their light lets them scan even in the
 * dark.
 */
export const canTypeBarcode = false;

export const BarcodeCamera = ({ onRead, isLit }: BarcodeCameraProps) => (
  <CameraView
    barcodeScannerSettings={settings}
    enableTorch={isLit}
    onBarcodeScanned={({ data }) => onRead(data)}
    style={StyleSheet.absoluteFill}
  />
);
