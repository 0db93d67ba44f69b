import { mapValues } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { CommonList } from '@/ui/lists/CommonList';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { TextLabel } from '@/ui/theme/TextLabel';
import { nameIncludes } from '@/utils/names';
import { addPartyDetailsActions } from '@/parties/addPartyDetailsActions';
import type { EntryParams } from '@/parties/entryParams';
import type { NamedDiscount } from '@/parties/types';
import { AppTheme } from '@/ui/theme/AppTheme';
import { DiscountEditRow } from '../components/DiscountEditRow';
import { DiscountHeader } from '../components/DiscountHeader';
import { commonTerms, type DiscountTerms, firstDiscountError, usualTerms, emptyDiscountAsZero } from '../discountTerms';
import type { ItemGroup } from '../../types';
import { itemsActions } from '../../itemsActions';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    /** With the action "new", the screen lists all item groups. Otherwise it edits the terms at `index`. */
    AddSalesDiscountScreen: EntryParams;
  }
}

interface Props extends ScreenProps<'AddSalesDiscountScreen'> {
  dispatch: AppDispatch;
  partyId: string;
  discounts: NamedDiscount[];
  itemGroups: ItemGroup[];
}

interface State extends ScreenState {
  /** The user's changes by item group. Those under `ALL` also apply to groups that are loaded later. */
  changes: Record<string, Partial<DiscountTerms>>;
  searchText: string;
  applyForAll: boolean;
}

const ALL = 'all';

/** One row for each item group, with the terms that the party has. */
const rowsOf = (groups: readonly ItemGroup[], discounts: readonly NamedDiscount[]): NamedDiscount[] =>
  groups.map(({ id, name }) => {
    const stored = discounts.find(({ itemgroupId }) => String(itemgroupId) === String(id));
    return stored ?? { ...usualTerms, itemgroupId: id, groupName: name };
  });

class Screen extends BaseScreen<Props, State> {
  private readonly isNew = this.getNavigationParam('action') === 'new';

  override state: State = {
    isLoading: false,
    changes: {},
    searchText: '',
    applyForAll: false,
  };

  /** The terms that are being edited. Absent if new ones are added. */
  private readonly stored = this.isNew ? undefined : this.props.discounts[this.getNavigationParam('index') ?? 0];

  override componentDidMount() {
    super.componentDidMount();
    // Loads the groups again, as other phones may have added some.
    if (this.isNew) this.props.dispatch(itemsActions.getItemGroupListing({ onFailure: this.showErrorUI }));
  }

  protected override readonly nonFormState = ['searchText', 'applyForAll'] as const;

  override render() {
    const { searchText, applyForAll } = this.state;
    const { shown } = this;
    return this.renderForm(
      {
        title: `Add ${AppStrings.salesDisc}`,
        action: this.isNew ? AppStrings.save : AppStrings.update,
        onAction: this.save,
        isList: true,
      },
      <CommonList
        data={shown}
        keyExtractor={({ itemgroupId }) => itemgroupId}
        renderItem={this.renderRow}
        renderListHeader={() => (
          <>
            {this.isNew && (
              <TextField
                leftSideImage={AppImages.SEARCH_GREY}
                onTextChange={(text) => this.setState({ searchText: text })}
                placeHolderText={AppStrings.searchitemGroup}
                text={searchText}
              />
            )}
            {shown.length > 1 && (
              <View style={styles.switch}>
                <TextLabel text="Apply for all" />
                <OnOffSwitch
                  accessibilityLabel="Apply for all"
                  onValueChange={(isOn) => this.setState({ applyForAll: isOn })}
                  value={applyForAll}
                />
              </View>
            )}
            {applyForAll && <DiscountEditRow {...commonTerms(this.rows)} id={ALL} name="" onChange={this.changeAll} />}
            <DiscountHeader />
          </>
        )}
      />,
    );
  }

  private renderRow = ({ item }: { item: NamedDiscount }) => (
    <DiscountEditRow
      discountUnit={item.discountUnit}
      discountValue={item.discountValue}
      id={item.itemgroupId}
      name={item.groupName}
      onChange={this.change}
      useWholesalePrice={item.useWholesalePrice}
    />
  );

  private get storedRows(): NamedDiscount[] {
    const { itemGroups, discounts } = this.props;
    return this.stored ? [this.stored] : rowsOf(itemGroups, discounts);
  }

  private get rows(): NamedDiscount[] {
    const { changes } = this.state;
    return this.storedRows.map((row) => ({ ...row, ...changes[ALL], ...changes[row.itemgroupId] }));
  }

  private get shown() {
    return this.rows.filter(({ groupName }) => nameIncludes(groupName, this.state.searchText));
  }

  private change = (id: string, change: Partial<DiscountTerms>) =>
    this.setState(({ changes }) => ({ changes: { ...changes, [id]: { ...changes[id], ...change } } }));

  /** Also applies to the groups that the search hides. */
  private changeAll = (_id: string, change: Partial<DiscountTerms>) =>
    this.setState(({ changes }) => ({
      changes: mapValues({ [ALL]: {}, ...changes }, (ofGroup) => ({ ...ofGroup, ...change })),
    }));

  private save = () => {
    const { dispatch, partyId } = this.props;
    const data = this.rows.map(emptyDiscountAsZero);
    const { changes } = this.state;
    const error = firstDiscountError(data.filter(({ itemgroupId }) => changes[ALL] || changes[itemgroupId]));
    if (error) return this.showErrorUI(error);
    const form = { partyId, data, filledWith: this.storedRows, record: this };
    this.send((callbacks) => dispatch(addPartyDetailsActions.updatePartySalesDiscounts({ ...form, ...callbacks })), {
      success: `Successfully ${this.isNew ? 'added' : 'updated'}`,
    });
  };
}

/** Edits the terms of a party: the price and the discount for the items of each group. */
export const AddSalesDiscountScreen = connectScreen(
  ({ addPartyDetailReducer: { basicData, salesDiscount }, items: { itemsGroupListing } }) => ({
    partyId: basicData.id ?? '',
    discounts: salesDiscount.discounts,
    itemGroups: itemsGroupListing,
  }),
)(Screen);

const styles = StyleSheet.create({
  switch: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: AppTheme.edge,
  },
});
