import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemListRow, ItemSelectionSheet } from '@/items/itemRows';
import type { InventoryItem } from '@/items/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { AppTheme } from '@/ui/theme/AppTheme';
import { toggled } from '@/utils/lists';
import { catalogueId, type SharedCatalogue } from '@/services/shares';
import { shareActions } from '../shareActions';
import { catalogueItemPages } from './cataloguePages';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CatalogueItemRemoveScreen: { catalogueDetails: SharedCatalogue };
  }
}

interface Props extends ScreenProps<'CatalogueItemRemoveScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  selectedItems: InventoryItem[];
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, selectedItems: [] };

  private list = createRef<PagedListHandle>();

  override render() {
    const { navigation } = this.props;
    const { selectedItems } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader enableBackButton navigation={navigation} title={AppStrings.removeItem} />
        <PagedList
          emptyText={AppStrings.dataNotFound}
          extraData={selectedItems}
          navigation={navigation}
          onFailure={this.showErrorUI}
          query={{ sharedUrlKey: this.getNavigationParam('catalogueDetails').sharedUrlKey }}
          ref={this.list}
          renderBottom={this.renderSelection}
          renderItem={this.renderRow}
          source={catalogueItemPages}
        />
        {this.renderMessageLoader()}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  /** Ignores selected items that are no longer in the list. */
  private renderSelection = (listed: readonly InventoryItem[]) => {
    const items = listed.filter(this.isSelected);
    if (items.length === 0) return null;
    const remove = () => this.remove(items);
    return (
      <ItemSelectionSheet
        action={{ title: AppStrings.removeItem, onPress: remove, color: AppTheme.errorTextColor }}
        items={items}
        onRemove={this.toggle}
        onReset={() => this.setState({ selectedItems: [] })}
      />
    );
  };

  private isSelected = (item: InventoryItem) => this.state.selectedItems.some(({ id }) => id === item.id);

  private renderRow = ({ item }: { item: InventoryItem }) => (
    <ItemListRow
      allowSelection
      data={item}
      isSelected={this.isSelected(item)}
      onCheckboxPress={this.onRowPress}
      onPress={this.onRowPress}
    />
  );

  private onRowPress = ({ item }: { item: InventoryItem }) => this.toggle(item);

  private toggle = (item: InventoryItem) =>
    this.setState(({ selectedItems }) => ({ selectedItems: toggled(selectedItems, item) }));

  private remove = (items: InventoryItem[]) => {
    this.showMessageLoader(AppStrings.itemRmvInProg);
    this.props.dispatch(
      shareActions.removeCatalogItems({
        catalogId: catalogueId(this.getNavigationParam('catalogueDetails')),
        items: { itemIds: items.map(({ id }) => id) },
        onSuccess: () => {
          this.setState({ selectedItems: [] });
          this.endMessageLoader('Items Removed Successfully', () => this.list.current?.reload());
        },
        onFailure: this.endMessageLoader,
      }),
    );
  };
}

/** Lets the user select items and remove them from a catalogue. */
export const CatalogueItemRemoveScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
