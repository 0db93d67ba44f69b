import { Image, StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { TextLabel } from '@/ui/theme/TextLabel';

export const PartyNotFoundView = ({ searchText }: { searchText: string }) => (
  <View style={styles.view}>
    <Image resizeMode="contain" source={AppImages.SEARCH_NO_RESULTS} style={styles.picture} />
    <TextLabel
      maxLines={3}
      style={styles.text}
      text={searchText ? `${AppStrings.partyNotFound}'${searchText}'` : AppStrings.noPartiesFound}
    />
  </View>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', paddingHorizontal: 20 },
  picture: { width: 150, height: 150 },
  text: { fontSize: 14, textAlign: 'center' },
});
