import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { CommonList } from '@/ui/lists/CommonList';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ItemCollection } from '../../types';
import { PickerRow } from '../components/PickerRow';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemsCollectionListingScreen: {
      itemsCollectionsData: ItemCollection[];
      onItemCollectionSelect: (collection: ItemCollection) => void;
    };
  }
}

/** Lets the user choose one of the item collections that are passed to the screen. */
export const ItemsCollectionListingScreen = ({ navigation }: ScreenProps<'ItemsCollectionListingScreen'>) => {
  const choose = (collection: ItemCollection) => {
    navigation.goBack();
    navigation.getParam('onItemCollectionSelect')(collection);
  };
  return (
    <View style={styles.screen}>
      <CommonHeader enableBackButton navigation={navigation} title={AppStrings.filterByCollection} />
      <CommonList
        data={navigation.getParam('itemsCollectionsData')}
        renderItem={({ item }) => (
          <PickerRow name={item.name} onPress={() => choose(item)}>
            <TextLabel text={item.name} />
          </PickerRow>
        )}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
