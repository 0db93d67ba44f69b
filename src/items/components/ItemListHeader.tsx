import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

const SELLING_PRICES = `${AppStrings.wsp}/${AppStrings.rsp}`;

/** The column titles above the rows of an item picker. */
export const ItemListHeader = ({ prices = SELLING_PRICES }: { prices?: string }) => (
  <View style={styles.band}>
    <TextLabel style={styles.text} text="Items List" />
    <TextLabel style={styles.text} text={prices} />
  </View>
);

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 6,
    backgroundColor: AppColors.lightGrayBackground,
  },
  text: { color: AppTheme.paragraphColor, fontSize: AppTheme.mediumTextSize },
});
