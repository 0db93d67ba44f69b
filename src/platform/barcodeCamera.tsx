import { type BarcodeType, CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';
import { type BarcodeCameraProps, barcodeTypes } from './barcodeCameraTypes';

export type { BarcodeCameraProps } from './barcodeCameraTypes';

const settings = { barcodeTypes: Object.keys(barcodeTypes) as BarcodeType[] };

/** Whether users can type a code, too. On a phone scanning is enough, even in the dark: it has a light. */
export const canTypeBarcode = false;

export const BarcodeCamera = ({ onRead, isLit }: BarcodeCameraProps) => (
  <CameraView
    barcodeScannerSettings={settings}
    enableTorch={isLit}
    onBarcodeScanned={({ data }) => onRead(data)}
    style={StyleSheet.absoluteFill}
  />
);
