import { ImageBackground, StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { firstCharCapital } from '@/utils/format';

export const ADD_ITEMS = `+ Add New ${firstCharCapital(AppStrings.items)}`;

/** Shown instead of the item list while the company has no items. */
export const NoItemsYet = ({ onAdd }: { onAdd: () => void }) => (
  <ImageBackground resizeMode="stretch" source={AppImages.ITEM_BACKGROUND_IMAGE} style={styles.shelves}>
    <TextLabel style={styles.title} text="Shelves are Empty" />
    <TextLabel style={styles.text} text="Start adding your items" />
    <PrimaryButton containerStyle={styles.button} onPress={onAdd} title={ADD_ITEMS} />
  </ImageBackground>
);

const styles = StyleSheet.create({
  shelves: { flex: 1, width: '100%', minHeight: 320, alignItems: 'center', justifyContent: 'center', gap: 10 },
  title: { color: AppColors.white, fontFamily: AppTheme.appMediumFont, fontSize: 20 },
  text: { color: AppColors.white, fontSize: AppTheme.extraLargeTextSize },
  button: { marginTop: 10, backgroundColor: AppTheme.toggleSwitchColor },
});
