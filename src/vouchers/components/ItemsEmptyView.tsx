import { Image, StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { ImageTextButton } from '@/ui/buttons/ImageTextButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { AppImages } from '@/ui/images/AppImages';
import { FormImages } from '@/ui/images/FormImages';
import { TextLabel } from '@/ui/theme/TextLabel';
import { isCreditDebitVoucher, type VoucherTypeKey } from '../model/voucherConfigurator';
import { summaryTexts } from './summaryTexts';

interface ItemsEmptyViewProps {
  voucherType: VoucherTypeKey;
  onNewInventoryItemButtonPress: () => void;
  onBarcodeItemButtonPress: () => void;
}

/** Shown while a voucher has no lines, with buttons to add the first one. */
export const ItemsEmptyView = ({
  voucherType,
  onNewInventoryItemButtonPress,
  onBarcodeItemButtonPress,
}: ItemsEmptyViewProps) => (
  <View style={styles.view}>
    <Image resizeMode="contain" source={FormImages.ADD_ITEMS_FROM_INVENTORY_EMPTY} style={styles.picture} />
    <PrimaryButton
      onPress={onNewInventoryItemButtonPress}
      title={isCreditDebitVoucher(voucherType) ? AppStrings.addReturns : AppStrings.addItemsFromInventory}
    />
    <TextLabel style={summaryTexts.small} text="Or" />
    <ImageTextButton
      leftImage={AppImages.PHOTO_CAMERA}
      onPress={onBarcodeItemButtonPress}
      rightImage={AppImages.BARCODE_WHITE_ICON}
      title={AppStrings.scanBarcode}
    />
  </View>
);

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 20 },
  picture: { width: 160, height: 160 },
});
