import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import type { Amount } from '../../types';
import { formStyles } from '../formStyles';
import { totalQuantity } from '../openingStock';
import type { ItemPriceDetails } from '../types';

const { pp, wsp, rsp, openingStock } = AppStrings;

const priceText = (name: string, price: Amount): string =>
  `${name}: Rs. ${price === '' ? '0' : convertToCurrency(price)}`;

/** An item's prices and opening stock, in two lines. */
export const PricingSummary = ({ prices }: { prices: ItemPriceDetails }) => (
  <>
    <View style={styles.line}>
      <TextLabel containerStyle={formStyles.half} text={priceText(pp, prices.purchasePrice)} />
      <TextLabel containerStyle={formStyles.half} text={`${openingStock}:  ${totalQuantity(prices.openingStock)}`} />
    </View>
    <View style={styles.line}>
      <TextLabel containerStyle={formStyles.half} text={priceText(wsp, prices.wholeSalePrice)} />
      <TextLabel containerStyle={formStyles.half} text={priceText(rsp, prices.retailSalePrice)} />
    </View>
  </>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 10 },
});
