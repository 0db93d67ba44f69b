import { useContext, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ScreenShown } from '@/navigation/screenShown';
import { BarcodeCamera, canTypeBarcode } from '@/platform/barcodeCamera';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { TextField } from '@/ui/fields/TextField';
import { AppTheme } from '@/ui/theme/AppTheme';

interface BarcodeReaderProps {
  onRead: (barcode: string) => void;
  /** The user has allowed the app to use the camera. */
  hasCamera: boolean;
}

/** Shows the camera picture with a frame to hold the barcode in. In the browser, barcodes can also be typed. */
export const BarcodeReader = ({ onRead, hasCamera }: BarcodeReaderProps) => {
  const [isLit, setLit] = useState(false);
  // Switches the camera and its light off while another screen covers this one.
  const isShown = useSelector(useContext(ScreenShown));
  return (
    <>
      <View style={styles.picture}>
        {hasCamera && isShown && <BarcodeCamera isLit={isLit} onRead={onRead} />}
        <View style={styles.frame} />
        {!canTypeBarcode && (
          <Touchable
            accessibilityRole="switch"
            aria-checked={isLit}
            onPress={() => setLit(!isLit)}
            style={[styles.light, isLit && styles.lit]}
          >
            <Text style={styles.lightText}>Flash</Text>
          </Touchable>
        )}
      </View>
      {canTypeBarcode && <TypedBarcode onRead={onRead} />}
    </>
  );
};

const TypedBarcode = ({ onRead }: Pick<BarcodeReaderProps, 'onRead'>) => {
  const [barcode, setBarcode] = useState('');
  const read = () => {
    if (!barcode.trim()) return;
    Keyboard.dismiss();
    setBarcode('');
    onRead(barcode.trim());
  };
  return (
    <View style={styles.typed}>
      <TextField
        bgStyle={styles.field}
        onSubmitEditing={read}
        onTextChange={setBarcode}
        placeHolderText={AppStrings.enterItemsBar}
        text={barcode}
      />
      <PrimaryButton onPress={read} title={AppStrings.search} />
    </View>
  );
};

const styles = StyleSheet.create({
  picture: { flex: 1, overflow: 'hidden', backgroundColor: AppColors.black },
  frame: {
    position: 'absolute',
    top: '35%',
    right: '10%',
    bottom: '35%',
    left: '10%',
    borderWidth: 2,
    borderColor: AppColors.lightGreen,
    borderRadius: 8,
    pointerEvents: 'none',
  },
  typed: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingRight: AppTheme.edge, paddingBottom: 10 },
  field: { flex: 1 },
  light: {
    position: 'absolute',
    right: 15,
    bottom: 15,
    minWidth: 64,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.blurBackground,
    borderRadius: 22,
  },
  lit: { backgroundColor: AppColors.themeColor },
  lightText: { color: AppColors.white, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize },
});
