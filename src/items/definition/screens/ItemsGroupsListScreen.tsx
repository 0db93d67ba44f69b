import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { toggled } from '@/utils/lists';
import { searchItemGroups } from '../../itemGroups';
import { itemsActions } from '../../itemsActions';
import type { ItemGroup } from '../../types';
import { ItemGroupList } from '../components/ItemGroupList';

type ChosenGroup = Pick<ItemGroup, 'id' | 'name'>;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemsGroupsListScreen: {
      selectedItemGroup?: ChosenGroup[];
      /**
       * Receives the ticked groups, or the tapped one. Declared as a method, so that callers may handle only one of the
       * two.
       */
      onDonePress(chosen: ChosenGroup[] | { item: ItemGroup }): void;
      /** `AppStrings.multiple` or `AppStrings.single`. */
      mode?: string;
    };
  }
}

interface Props extends ScreenProps<'ItemsGroupsListScreen'> {
  dispatch: AppDispatch;
  itemsGroupListing: ItemGroup[];
}

interface State extends ScreenState {
  searchText: string;
  /** In the order in which they were chosen. */
  selectedItems: ChosenGroup[];
  failure?: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    searchText: '',
    selectedItems: this.getNavigationParam('selectedItemGroup') ?? [],
  };

  private isMultiple = this.getNavigationParam('mode') === AppStrings.multiple;

  override componentDidMount() {
    super.componentDidMount();
    this.reload();
  }

  override render() {
    const { searchText, selectedItems, isLoading, failure } = this.state;
    return (
      <View style={styles.screen}>
        {this.isMultiple ? this.renderHeader() : <AppStatusBar />}
        <SearchHeader
          onBackPress={this.isMultiple ? undefined : this.goBack}
          onChangeText={(text) => this.setState({ searchText: text.trimStart() })}
          onClear={() => this.setState({ searchText: '' })}
          placeholder={AppStrings.enterItemGroupPlaceHolder}
          searchText={searchText}
        />
        <ItemGroupList
          allowSelection={this.isMultiple}
          failure={failure}
          isLoading={isLoading}
          itemGroupsData={searchItemGroups(this.props.itemsGroupListing, searchText)}
          onItemGroupPress={this.returnChoice}
          onItemGroupSelect={this.toggle}
          onRefresh={this.reload}
          selectedItems={selectedItems}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderHeader() {
    return (
      <CommonHeader
        enableBackButton
        navigation={this.props.navigation}
        rightComponents={
          <>
            <NavBarTextButton
              onPress={() => this.setState({ selectedItems: [] })}
              title={AppStrings.reset.toUpperCase()}
            />
            <NavBarTextButton
              onPress={() => this.returnChoice(this.state.selectedItems)}
              title={AppStrings.done.toUpperCase()}
            />
          </>
        }
        title={`Select ${AppStrings.itemGroup}`}
      />
    );
  }

  private reload = () => {
    const isLoading = this.props.itemsGroupListing.length === 0;
    this.setState({ isLoading, failure: undefined });
    this.props.dispatch(
      itemsActions.getItemGroupListing({
        onSuccess: this.hideLoader,
        onFailure: (failure) => this.setState({ isLoading: false, failure }),
      }),
    );
  };

  private toggle = ({ item }: { item: ItemGroup }) =>
    this.setState(({ selectedItems }) => ({ selectedItems: toggled(selectedItems, item) }));

  /** Goes back before the callback runs. Otherwise `goBack` would close a screen that the callback opens. */
  private returnChoice = (chosen: ChosenGroup[] | { item: ItemGroup }) => {
    this.goBack();
    this.getNavigationParam('onDonePress')(chosen);
  };
}

/** Lets the user choose one item group, or several for a filter. */
export const ItemsGroupsListScreen = connectScreen(({ items: { itemsGroupListing } }) => ({ itemsGroupListing }))(
  Screen,
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
