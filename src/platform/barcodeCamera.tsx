import { type BarcodeType, CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';
import { type BarcodeCameraProps, barcodeTypes } from './barcodeCameraTypes';

export type { BarcodeCameraProps } from './barcodeCameraTypes';

const settings = { barcodeTypes: Object.keys(barcodeTypes) as BarcodeType[] };

/** A phone has a light and reads what it is shown: nobody has to type a code. */
export const typesBarcodes = false;

export const BarcodeCamera = ({ onRead, isLit }: BarcodeCameraProps) => (
  <CameraView
    barcodeScannerSettings={settings}
    enableTorch={isLit}
    onBarcodeScanned={({ data }) => onRead(data)}
    style={StyleSheet.absoluteFill}
  />
);
