import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Chip } from '@/ui/buttons/Chip';
import { CommonList } from '@/ui/lists/CommonList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import type { CreditDebitNoteVoucherDraft } from '@/vouchers/model/types';
import { startLine } from '../newLine';
import { ItemListHeader } from '../components/ItemListHeader';
import { ItemListRow } from '../components/ItemListRow';
import { ItemSearchBox } from '../components/ItemSearchBox';
import { isFiltering, toItemListOptions } from '../itemListQuery';
import { returnableItems, searchReturnable } from '../returnableItems';
import type { InventoryItem, ItemGroup, ItemListFilter } from '../types';

interface Props extends ScreenProps<'InventoryItemSearch'> {
  dispatch: AppDispatch;
  note: CreditDebitNoteVoucherDraft;
  itemsGroupListing: ItemGroup[];
}

interface State extends ScreenState {
  searchText: string;
  isBarcodeSearch: boolean;
  filterState: ItemListFilter;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, searchText: '', isBarcodeSearch: false, filterState: {} };

  override render() {
    const { navigation, note } = this.props;
    const { searchText, isBarcodeSearch, filterState } = this.state;
    const { referenceVoucher } = note;
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <ItemSearchBox
          isBarcode={isBarcodeSearch}
          isFiltered={isFiltering(toItemListOptions(filterState))}
          onBackPress={navigation.goBack}
          onBarcodeClick={() => this.setState({ isBarcodeSearch: !isBarcodeSearch })}
          onChangeText={(text) => this.setState({ searchText: text.trimStart() })}
          onFilterClick={this.onFilterClick}
          placeholder={`${AppStrings.enterReturnItems} from #${referenceVoucher?.voucherNo ?? ''}`}
          text={searchText}
        />
        <View style={styles.chips}>
          {filterState.selectedParties?.map((party) => (
            <Chip
              bgColor={AppColors.white}
              borderColor={AppColors.textGray}
              crossBtnClick={this.removeParty}
              data={party.id}
              key={party.id}
              title={party.name}
              titleColor={AppColors.textGray}
            />
          ))}
        </View>
        <CommonList
          data={searchReturnable(returnableItems(referenceVoucher?.items), searchText, isBarcodeSearch, filterState)}
          extraData={note.items}
          keyExtractor={({ indexNo }) => String(indexNo)}
          renderItem={this.renderRow}
          renderListHeader={this.renderListHeader}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderListHeader = () => <ItemListHeader prices={AppStrings.price} />;

  private renderRow = ({ item }: { item: InventoryItem }) => (
    <ItemListRow
      data={item}
      isCreditDebitType
      isVoucher
      onPress={this.onRowSelect}
      selectedItemsList={this.props.note.items}
    />
  );

  private onRowSelect = (item: InventoryItem) =>
    this.props.dispatch(
      navigationActions.showEditVoucherSpecificItemsDetails({
        item: startLine(item),
        isCreatingNewItem: false,
        voucherType: this.getNavigationParam('voucherType'),
      }),
    );

  private onFilterClick = () => {
    const { dispatch, itemsGroupListing } = this.props;
    const itemGroupId = this.getNavigationParam('itemGroupId');
    dispatch(
      navigationActions.showNewItemListFilterScreen({
        ...this.state.filterState,
        postFilterAction: (filterState: ItemListFilter) => this.setState({ filterState }),
        itemAttributeConfig: itemsGroupListing.find(({ id }) => id === itemGroupId)?.itemAttributeConfig,
        forAllItems: this.getNavigationParam('forAllItems'),
        mode: AppConstants.ITEMS_LIST_FILTER_MODE.CREDIT_DEBIT_ITEM_SEARCH_LIST,
      }),
    );
  };

  private removeParty = (partyId: string) =>
    this.setState(({ filterState }) => ({
      filterState: { ...filterState, selectedParties: filterState.selectedParties?.filter(({ id }) => id !== partyId) },
    }));
}

/** Lets the user pick lines of the original bill for a credit or debit note. */
export const ReturnedItemsSearch = connectScreen(({ creditNoteVoucherSummary, items }) => ({
  note: creditNoteVoucherSummary,
  itemsGroupListing: items.itemsGroupListing,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
});
