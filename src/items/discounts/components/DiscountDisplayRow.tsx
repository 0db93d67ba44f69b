import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { NamedDiscount } from '@/parties/types';

/** Shows a party's terms for one item group. */
export const DiscountDisplayRow = ({ data }: { data: NamedDiscount }) => {
  const price = data.useWholesalePrice ? AppStrings.wholesalePrice : AppStrings.retailPrice;
  return (
    <View style={styles.row}>
      <TextLabel containerStyle={styles.name} maxLines={2} text={data.groupName} />
      <TextLabel text={`${data.discountValue} ${data.discountUnit} ${price}`} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 50, padding: 12 },
  name: { flex: 1 },
});
