import { CameraView } from 'expo-camera';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { AppStrings } from '@/resources/AppStrings';
import { type BarcodeCameraProps, barcodeTypes } from './barcodeCameraTypes';

export type { BarcodeCameraProps } from './barcodeCameraTypes';

const settings = { barcodeTypes };

/** Many machines with a browser have no camera that could be held over a label. */
export const typesBarcodes = true;

/** Some browsers read barcodes by themselves. The others would fetch the decoder from a stranger's server. */
const prepareDecoder = async (): Promise<void> => {
  if ('BarcodeDetector' in globalThis) return;
  const { prepareZXingModule } = await import('barcode-detector');
  prepareZXingModule({ overrides: { locateFile: () => String(decoder) } });
};

export const BarcodeCamera = ({ onRead }: BarcodeCameraProps) => {
  const [state, setState] = useState<'waiting' | 'ready' | 'refused'>('waiting');

  useEffect(() => {
    prepareDecoder().then(
      () => setState('ready'),
      () => setState('refused'),
    );
  }, []);

  if (state === 'waiting') return null;
  if (state === 'refused') {
    return (
      <View style={styles.refused}>
        <Text style={styles.text}>{AppStrings.barcodePermission}</Text>
      </View>
    );
  }
  return (
    <CameraView
      barcodeScannerSettings={settings}
      onBarcodeScanned={({ data }) => onRead(data)}
      onMountError={() => setState('refused')}
      style={StyleSheet.absoluteFill}
    />
  );
};

const styles = StyleSheet.create({
  refused: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 40 },
  text: { color: AppColors.white, fontFamily: AppFonts.ROBOTO_REGULAR, fontSize: 14, textAlign: 'center' },
});
