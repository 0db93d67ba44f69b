import { StyleSheet, View } from 'react-native';
import { ItemSearchResultRow } from '@/items/itemRows';
import { itemPages } from '@/items/itemLists';
import type { InventoryItem } from '@/items/types';
import { AppColors } from '@/resources/AppColors';
import { ConversationContentType } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { SelectableRow } from '@/screen/filters/SelectableRow';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { SelectAllNavButton } from '@/ui/headers/SelectAllNavButton';
import { PagedList } from '@/ui/lists/PagedList';

export interface ItemSelection {
  list: InventoryItem[];
  type: ConversationContentType;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemsSharingScreen: { onSelectionComplete: (selection: ItemSelection) => void };
  }
}

interface State extends ScreenState {
  selected?: InventoryItem;
  allowSelection: boolean;
}

const ItemBesideBox = ({ data }: { data: InventoryItem }) => <ItemSearchResultRow allowSelection data={data} />;

class Screen extends BaseScreen<ScreenProps<'ItemsSharingScreen'>, State> {
  override state: State = { isLoading: false, allowSelection: true };

  override render() {
    const { navigation } = this.props;
    const { selected, allowSelection } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={<SelectAllNavButton onPress={() => this.setState({ allowSelection: !allowSelection })} />}
          title={AppStrings.selectItems}
        />
        <PagedList
          emptyText={AppStrings.dataNotFound}
          extraData={this.state}
          navigation={navigation}
          onFailure={this.showErrorUI}
          renderItem={this.renderRow}
          source={itemPages}
        />
        <PrimaryButton
          containerStyle={styles.share}
          disabled={!selected}
          onPress={this.share}
          title={AppStrings.shareItems.toUpperCase()}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: InventoryItem }) => {
    const { selected, allowSelection } = this.state;
    if (!allowSelection) return <ItemSearchResultRow data={item} />;
    const data = { ...item, isSelected: item.id === selected?.id };
    return <SelectableRow childComponent={ItemBesideBox} childComponentProps={{ data, onPress: this.toggle }} />;
  };

  /** Only one item can be selected at a time. */
  private toggle = (item: InventoryItem) =>
    this.setState(({ selected }) => ({ selected: selected?.id === item.id ? undefined : item }));

  private share = () => {
    const { selected } = this.state;
    if (!selected) return;
    this.goBack();
    this.getNavigationParam('onSelectionComplete')({ list: [selected], type: ConversationContentType.ITEM });
  };
}

/** Picks an item to send to a conversation. */
export const ItemsSharingScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  share: { minHeight: 56, justifyContent: 'center', borderRadius: 0 },
});
