import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { Party } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { ChosenEntries } from '@/ui/filters/ChosenEntries';
import { FilterCheck } from '@/ui/filters/FilterCheck';
import { FilterSection } from '@/ui/filters/FilterSection';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { AppImages } from '@/ui/images/AppImages';
import { CommonList } from '@/ui/lists/CommonList';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { firstCharCapital } from '@/utils/format';
import { attributeFilters } from '../attributeFilters';
import { itemsActions } from '../itemsActions';
import { labelBorderColor, labelTextColor } from '../labelColor';
import type { AttributeFilterOption, CatalogueLabel, ItemAttribute, ItemGroup, ItemListFilter } from '../types';

const { ITEMS_LIST_FILTER_MODE, ITEM_TAGS_VALUES_MODES, ITEM_ATTR_VALUES_MODES } = AppConstants;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemNewListFilterScreen: ItemListFilter & {
      /** Receives the filter. `isApplied` is false if it was reset. */
      postFilterAction: (filter: ItemListFilter, isApplied: boolean) => void;
      /** The attributes of the listed group. The filter offers only these, unless `forAllItems` is set. */
      itemAttributeConfig?: ItemGroup['itemAttributeConfig'];
      forAllItems: boolean;
      /** Hides the filters that the list does not support. */
      mode?: ValueOf<'ITEMS_LIST_FILTER_MODE'>;
    };
  }
}

interface Props extends ScreenProps<'ItemNewListFilterScreen'> {
  dispatch: AppDispatch;
  itemAttributes: ItemAttribute[];
}

interface State extends ScreenState, Required<Omit<ItemListFilter, 'selectedItemGroup'>> {
  selectedItemGroup: ItemListFilter['selectedItemGroup'];
}

const { all, basic, advance } = AppStrings;

const nothingChosen = {
  selectedItemType: all,
  showQty: false,
  selectedParties: [],
  selectedItemGroup: undefined,
  selectCatalogueLabels: [],
  dynamicFilterOption: [],
} satisfies ItemListFilter;

/** Handles a tap on "basic" or "advance". The two check boxes share one value, which is "all" if both are ticked. */
const toggleType = (value: string, type: string, other: string): string => {
  if (value === all) return other;
  if (value === type) return '';
  return value === other ? all : type;
};

const labelColors = ({ bgColor }: CatalogueLabel) => ({
  bgColor,
  titleColor: labelTextColor(bgColor),
  borderColor: labelBorderColor(bgColor),
  crossIcon: labelTextColor(bgColor) === AppColors.white ? AppImages.WHITE_CROSS : undefined,
});

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    selectedItemType: this.getNavigationParam('selectedItemType') ?? all,
    showQty: this.getNavigationParam('showQty') ?? false,
    selectedParties: this.getNavigationParam('selectedParties') ?? [],
    selectedItemGroup: this.getNavigationParam('selectedItemGroup') ?? [],
    selectCatalogueLabels: this.getNavigationParam('selectCatalogueLabels') ?? [],
    dynamicFilterOption: this.getNavigationParam('dynamicFilterOption') ?? [],
  };

  private mode = this.getNavigationParam('mode');

  override componentDidMount() {
    super.componentDidMount();
    this.loadAttributes();
  }

  private loadAttributes = () => {
    this.props.dispatch(
      itemsActions.getItemAttributes({
        onSuccess: this.hideLoader,
        onFailure: () => {
          // The company's attributes are removed from the state after a failure, so the filter keeps a copy of those
          // that it shows.
          this.setState({ dynamicFilterOption: this.attributeOptions() });
          this.endLoader();
        },
      }),
    );
  };

  private refresh = () => {
    this.showLoader();
    this.loadAttributes();
  };

  /** Until the company's attributes have been loaded, the filter keeps those that it was opened with. */
  private attributeOptions(): AttributeFilterOption[] {
    const { itemAttributes } = this.props;
    const { dynamicFilterOption } = this.state;
    if (itemAttributes.length === 0) return dynamicFilterOption;
    const ofGroup = this.getNavigationParam('itemAttributeConfig')?.attributeOrder ?? [];
    return attributeFilters(
      itemAttributes,
      dynamicFilterOption,
      this.getNavigationParam('forAllItems') ? undefined : ofGroup,
    );
  }

  override render() {
    return this.renderForm(
      {
        title: AppStrings.filters,
        action: AppStrings.apply,
        onAction: this.apply,
        leavesWithoutAsking: true,
        rightComponents: <NavBarTextButton onPress={this.reset} title={AppStrings.reset.toUpperCase()} />,
        isList: true,
      },
      <CommonList
        data={this.sections()}
        enableRefresh
        isRefreshing={this.state.isLoading}
        itemSeperator={NoSeparator}
        keyExtractor={({ title }, position) => `${position} ${title}`}
        onRefresh={this.refresh}
        renderItem={({ item: { title, choices } }) => <FilterSection title={title}>{choices}</FilterSection>}
      />,
    );
  }

  private sections() {
    const { selectedParties, selectedItemGroup = [], selectCatalogueLabels } = this.state;
    const isForNote = this.mode === ITEMS_LIST_FILTER_MODE.CREDIT_DEBIT_ITEM_SEARCH_LIST;
    const parties = (
      <ChosenEntries
        entries={selectedParties}
        onChange={(chosen) => this.setState({ selectedParties: chosen })}
        onPress={this.pickParties}
        prompt="Select parties"
      />
    );
    const groups = (
      <ChosenEntries
        entries={selectedItemGroup}
        onChange={(chosen) => this.setState({ selectedItemGroup: chosen })}
        onPress={this.pickGroups}
        prompt={AppStrings.selectItemGrp}
      />
    );
    const labels = (
      <ChosenEntries
        colorsOf={labelColors}
        entries={selectCatalogueLabels}
        onChange={(chosen) => this.setState({ selectCatalogueLabels: chosen })}
        onPress={this.pickLabels}
        prompt={AppStrings.catalogue_labels}
      />
    );
    return [
      { title: firstCharCapital(AppStrings.itemType), choices: this.renderTypes() },
      { title: 'Show Item Available Quantity', choices: this.renderQuantitySwitch() },
      ...(isForNote ? [] : [{ title: firstCharCapital(AppStrings.parties), choices: parties }]),
      ...(this.mode === ITEMS_LIST_FILTER_MODE.ITEM_LIST_GROUP_MODE
        ? []
        : [{ title: firstCharCapital(AppStrings.itemGroup), choices: groups }]),
      ...(isForNote ? [] : [{ title: AppStrings.catalogue_labels, choices: labels }]),
      ...(isForNote ? [] : this.attributeOptions().map(this.attributeSection)),
    ];
  }

  private renderTypes() {
    const { selectedItemType } = this.state;
    const value = selectedItemType.toLowerCase();
    const pairs = [
      [basic, advance],
      [advance, basic],
    ];
    return pairs.map(([type, other]) => (
      <FilterCheck
        color={AppColors.blueGlossy}
        isChecked={value === all || value === type}
        key={type}
        onPress={() => this.setState({ selectedItemType: toggleType(value, type, other) })}
        title={firstCharCapital(type)}
      />
    ));
  }

  private renderQuantitySwitch() {
    const { showQty } = this.state;
    return (
      <View style={styles.quantity}>
        <OnOffSwitch
          accessibilityLabel="Show Item Available Quantity"
          onValueChange={(isOn) => this.setState({ showQty: isOn })}
          value={showQty}
        />
        <TextLabel style={showQty ? styles.on : styles.off} text={showQty ? 'ON' : 'OFF'} />
      </View>
    );
  }

  private attributeSection = (option: AttributeFilterOption) => ({
    title: firstCharCapital(option.title),
    choices: (
      <ChosenEntries
        entries={option.selectedData}
        onChange={(chosen) => this.chooseValues(chosen, option.id)}
        onPress={() => this.pickValues(option)}
        prompt={`Select ${option.title
          .trim()
          .replace(/[\s_-]+/g, ' ')
          .toLowerCase()}`}
      />
    ),
  });

  // Pickers

  private pickParties = () =>
    this.props.dispatch(
      navigationActions.showPartySearchScreen({
        relationType: 'vendor',
        mode: AppStrings.multiple,
        partyList: this.state.selectedParties as Party[],
        onRowSelect: (selectedParties: Party[]) => this.setState({ selectedParties }),
      }),
    );

  private pickGroups = () =>
    this.props.dispatch(
      navigationActions.showItemGroupListingScreen({
        mode: AppStrings.multiple,
        selectedItemGroup: this.state.selectedItemGroup,
        onDonePress: (selectedItemGroup: Pick<ItemGroup, 'id' | 'name'>[]) => this.setState({ selectedItemGroup }),
      }),
    );

  private pickLabels = () =>
    this.props.dispatch(
      navigationActions.showItemTagsSearchScreen({
        mode: ITEM_TAGS_VALUES_MODES.ITEM_FILTER,
        catalogue_list: this.state.selectCatalogueLabels,
        onDoneClick: (selectCatalogueLabels) => this.setState({ selectCatalogueLabels }),
      }),
    );

  private pickValues = ({ id, title, selectedData }: AttributeFilterOption) =>
    this.props.dispatch(
      navigationActions.showItemAttrValueSearchScreen({
        id,
        title,
        mode: ITEM_ATTR_VALUES_MODES.ITEM_FILTER,
        dynamicList: selectedData,
        onRowPress: this.chooseValues,
      }),
    );

  private chooseValues = (selectedData: AttributeFilterOption['selectedData'], attributeId: string) =>
    this.setState({
      dynamicFilterOption: this.attributeOptions().map((option) =>
        String(option.id) === String(attributeId) ? { ...option, selectedData } : option,
      ),
    });

  // Applying the filter

  private apply = () => {
    const { selectedItemType, showQty, selectedParties, selectedItemGroup, selectCatalogueLabels } = this.state;
    this.handOver(
      {
        selectedItemType,
        showQty,
        selectedParties,
        selectedItemGroup,
        selectCatalogueLabels,
        dynamicFilterOption: this.attributeOptions(),
      },
      true,
    );
  };

  private reset = () => this.handOver({ ...nothingChosen }, false);

  private handOver(filter: ItemListFilter, isApplied: boolean) {
    this.getNavigationParam('postFilterAction')(filter, isApplied);
    this.goBack();
  }
}

const NoSeparator = () => null;

/** Filters a list of items by type, parties, groups, labels and attributes. */
export const ItemNewListFilterScreen = connectScreen(({ items: { itemAttributes } }) => ({ itemAttributes }))(Screen);

const styles = StyleSheet.create({
  quantity: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  on: { color: AppTheme.textButtonColor },
  off: { color: AppTheme.primaryTextColor },
});
