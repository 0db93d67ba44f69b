import type { BarcodeDetector } from 'barcode-detector';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { AppStrings } from '@/resources/AppStrings';
import { type BarcodeCameraProps, barcodeTypes } from './barcodeCameraTypes';

export type { BarcodeCameraProps } from './barcodeCameraTypes';

/** Users can also type the code, because many computers have no camera that can be pointed at a label. */
export const canTypeBarcode = true;

const READING_PAUSE_MS = 300;

/**
 * Uses the browser's own barcode detector if there is one. The package's detector would download its decoder from a
 * third-party server, so the app brings that file along.
 */
const makeDetector = async (): Promise<BarcodeDetector> => {
  const formats = Object.values(barcodeTypes);
  const browser = globalThis as { BarcodeDetector?: typeof BarcodeDetector };
  if (browser.BarcodeDetector) return new browser.BarcodeDetector({ formats });
  const reader = await import('barcode-detector/ponyfill');
  await reader.prepareZXingModule({ overrides: { locateFile: () => String(decoder) }, fireImmediately: true });
  return new reader.BarcodeDetector({ formats });
};

const look = async (video: HTMLVideoElement, onRead: (barcode: string) => void, leaving: AbortSignal) => {
  const detector = await makeDetector();
  if (leaving.aborted) return;
  const picture = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
  const stop = () => picture.getTracks().forEach((track) => track.stop());
  // The camera takes a moment to start; the user may have left the screen by then.
  if (leaving.aborted) return stop();
  leaving.addEventListener('abort', stop);
  // The picture of a camera that faces the user is mirrored, because a label is then easier to position.
  if (picture.getVideoTracks()[0].getSettings().facingMode !== 'environment') video.style.transform = 'scaleX(-1)';
  video.srcObject = picture;
  await video.play();
  while (!leaving.aborted) {
    // A code that cannot be read in this frame may be readable in the next one.
    const codes = await detector.detect(video).catch(() => []);
    if (!leaving.aborted) codes.forEach(({ rawValue }) => onRead(rawValue));
    await new Promise((resolve) => setTimeout(resolve, READING_PAUSE_MS));
  }
};

export const BarcodeCamera = ({ onRead }: BarcodeCameraProps) => {
  const video = useRef<HTMLVideoElement>(null);
  const [isRefused, setRefused] = useState(false);
  const tellRead = useEffectEvent(onRead);

  useEffect(() => {
    if (!video.current) return;
    const leaving = new AbortController();
    look(video.current, (barcode) => tellRead(barcode), leaving.signal).catch(() => setRefused(true));
    return () => leaving.abort();
  }, []);

  if (isRefused) {
    return (
      <View style={styles.refused}>
        <Text style={styles.text}>{AppStrings.barcodePermission}</Text>
      </View>
    );
  }
  return <video muted playsInline ref={video} style={{ width: '100%', height: '100%', objectFit: 'cover' }} />;
};

const styles = StyleSheet.create({
  refused: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 40 },
  text: { color: AppColors.white, fontFamily: AppFonts.ROBOTO_REGULAR, fontSize: 14, textAlign: 'center' },
});
