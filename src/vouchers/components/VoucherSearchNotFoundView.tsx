import { Image, StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { TextLabel } from '@/ui/theme/TextLabel';

export const VoucherSearchNotFoundView = ({ searchText }: { searchText: string }) => (
  <View style={styles.view}>
    <Image resizeMode="contain" source={AppImages.SEARCH_NO_RESULTS} style={styles.picture} />
    <TextLabel maxLines={3} style={styles.text} text={`${AppStrings.voucherNotFound}'${searchText}'`} />
  </View>
);

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 20 },
  picture: { width: 120, height: 120 },
  text: { textAlign: 'center' },
});
