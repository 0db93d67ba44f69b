import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** Heads the rows of a picker: the item, and its two selling prices. */
export const ItemListHeader = () => (
  <View style={styles.band}>
    <TextLabel style={styles.text} text="Items List" />
    <TextLabel style={styles.text} text={`${AppStrings.wsp}/${AppStrings.rsp}`} />
  </View>
);

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    paddingVertical: 6,
    backgroundColor: AppColors.lightGrayBackground,
  },
  text: { color: AppTheme.paragraphColor, fontSize: AppTheme.mediumTextSize },
});
