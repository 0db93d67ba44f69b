import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { ScreenParams } from '@/navigation/screenParams';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { itemsActions, itemsCreationActions } from '../../itemsActions';
import type { ItemAttribute, ItemGroup } from '../../types';
import { ItemGroupFields } from '../components/ItemGroupFields';
import { ItemGroupRules } from '../components/ItemGroupRules';
import {
  attributesOf,
  basicGroupName,
  changeTax,
  itemGroupUpdate,
  formOfItemGroup,
  isNamedByTax,
  itemGroupBody,
  type ItemGroupForm,
  newItemGroup,
  lacksAttribute,
  rulesOfItemGroup,
} from '../itemGroupForm';
import type { HsnUsage } from './AddItemGroupHsnScreen';

const { ITEM_GROUP_EDIT, GROUP_ITEM_CREATION } = AppConstants.ITEM_GROUP_MODE;

interface ItemGroupCreationParams {
  mode?: ValueOf<'ITEM_GROUP_MODE'>;
  /** The group to be edited. */
  itemGroup?: ItemGroup;
  /** `AppStrings.itemGrpCreation` if the user opened this screen from the item form. */
  fromScreen?: string;
  /** The search text, if the user adds the group from a search. It becomes the name of the group. */
  groupName?: string;
  /** The params of the item form that opens next, if the group is created for a new item. */
  newItem?: ScreenParams['ItemCreationScreen'];
  /** After an edit, receives the group as it was stored. */
  onCreationSuccess?(saved?: Partial<ItemGroup>): void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemGroupCreationScreen: ItemGroupCreationParams;
  }
}

interface Props extends ScreenProps<'ItemGroupCreationScreen'> {
  dispatch: AppDispatch;
  itemAttributes: ItemAttribute[];
}

interface State extends ScreenState, ItemGroupForm {}

const WHY_GROUP =
  'Each item belongs to a group, which sets its tax. Choose the usual GST rate of your goods even if you have no GSTIN: your bills have no GST until you register. Save the group here, then enter the item.';

/** The time that the form needs to close. `onCreationSuccess` is called afterwards. */
const CLOSING_MS = 250;

class Screen extends BaseScreen<Props, State> {
  private mode = this.getNavigationParam('mode');
  private isEdit = this.mode === ITEM_GROUP_EDIT;

  override state: State = { isLoading: false, ...this.openingForm() };

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch, itemAttributes } = this.props;
    if (!this.isEdit) return;
    if (itemAttributes.length === 0) this.showMessageLoader();
    dispatch(
      itemsActions.getItemAttributes({
        onSuccess: this.hideMessageLoader,
        onFailure: this.endMessageLoader,
      }),
    );
  }

  override render() {
    const { dispatch, itemAttributes } = this.props;
    const { isAdvance, roundOffDetails, rateCodeDetails } = this.state;
    return this.renderForm(
      {
        title: this.isEdit ? AppStrings.editItemGrp : AppStrings.createItemGrp,
        action: this.isEdit ? AppStrings.update : AppStrings.save,
        onAction: this.save,
      },
      <>
        {this.mode === GROUP_ITEM_CREATION && <TextLabel containerStyle={styles.why} text={WHY_GROUP} />}
        {this.renderKind()}
        <SectionHeader containerStyle={styles.header} title={AppStrings.itemGroupDetails} />
        {this.renderDetails()}
        {isAdvance && (
          <ItemGroupRules
            attributes={attributesOf(this.state, itemAttributes)}
            dispatch={dispatch}
            onAttributes={(chosenAttributes) => this.setState({ chosenAttributes })}
            onRateCode={(data) => this.setState({ rateCodeDetails: { isSet: true, data: { ...data } } })}
            onRoundOff={(roundFunc) => this.setState({ roundOffDetails: { isSet: true, roundFunc } })}
            rateCodeDetails={rateCodeDetails}
            roundOffDetails={roundOffDetails}
          />
        )}
      </>,
      this.renderMessageLoader(),
    );
  }

  private renderKind() {
    const { isAdvance } = this.state;
    const text = `${AppStrings.advanceGroupOption} ${isAdvance ? 'ON' : 'OFF'}`;
    return (
      <View style={styles.kind}>
        <OnOffSwitch
          accessibilityLabel={AppStrings.advanceGroupOption}
          onValueChange={(value) => this.setState({ isAdvance: value })}
          value={isAdvance}
        />
        <TextLabel containerStyle={styles.kindText} text={text} />
      </View>
    );
  }

  private renderDetails() {
    const { isAdvance, itemCodeChecked, taxPerc, hsn } = this.state;
    const description = { ...this.field('description'), placeHolderText: `${AppStrings.description} (optional)` };
    return (
      <ItemGroupFields
        code={isAdvance ? this.field('itemCodeTxt') : undefined}
        description={isAdvance ? description : undefined}
        dispatch={this.props.dispatch}
        hsn={hsn}
        isCodeGenerated={itemCodeChecked}
        name={isAdvance || this.isEdit ? this.field('itemGrpName') : undefined}
        onCodeToggle={this.toggleCode}
        onHsnPress={this.openHsn}
        onTax={(percentage) => this.setState((form) => changeTax(form, percentage))}
        tax={taxPerc}
      />
    );
  }

  private openingForm(): ItemGroupForm {
    const group = this.getNavigationParam('itemGroup');
    if (this.isEdit && group) return formOfItemGroup(group);
    // Basic groups get a generated name, so a group with a given name has to be an advanced one.
    const name = this.getNavigationParam('groupName');
    return name ? { ...newItemGroup, isAdvance: true, itemGrpName: { value: name } } : newItemGroup;
  }

  private toggleCode = () =>
    this.setState(({ itemCodeChecked, itemCodeTxt }) => ({
      itemCodeChecked: !itemCodeChecked,
      itemCodeTxt: itemCodeChecked ? itemCodeTxt : { value: '' },
    }));

  private openHsn = () =>
    this.props.dispatch(
      navigationActions.showAddItemGrpHsnScreen({ hsnCode: this.state.hsn.value, setHsnDetails: this.setHsn }),
    );

  private setHsn = ({ hsn, taxPercentage }: HsnUsage) =>
    this.setState(({ isAdvance, taxPerc, itemGrpName }) => {
      const percentage = taxPercentage ?? taxPerc.value;
      const isTyped = itemGrpName.value !== '' && !isNamedByTax(itemGrpName.value);
      return {
        hsn: { value: hsn },
        taxPerc: { value: percentage },
        itemGrpName: isAdvance || isTyped ? itemGrpName : { value: basicGroupName(hsn, percentage) },
      };
    });

  private save = () => {
    if (!this.areValid(rulesOfItemGroup(this.state))) return;
    if (lacksAttribute(this.state)) return this.showErrorUI('Please add an attribute to the item group');
    const { dispatch } = this.props;
    const stored = this.isEdit ? this.getNavigationParam('itemGroup') : undefined;
    this.send<ItemGroup>(
      (callbacks) =>
        dispatch(
          stored
            ? itemsActions.updateItemGroup({
                ...itemGroupUpdate(this.state, stored),
                itemGroupId: stored.id,
                ...callbacks,
              })
            : itemsActions.addNewItemGroup({ data: itemGroupBody(this.state), ...callbacks }),
        ),
      {
        success: `Item group ${this.isEdit ? 'updated' : 'created'} Successfully`,
        onDone: this.finish,
      },
    );
  };

  private finish = (saved: ItemGroup) => {
    // If the user has left the form, they may already be entering an item of another group. That group must stay.
    if (this.hasClosed && !this.isEdit) return;
    const { dispatch, navigation } = this.props;
    const onCreationSuccess = this.getNavigationParam('onCreationSuccess');
    const isForItem = this.getNavigationParam('fromScreen') === AppStrings.itemGrpCreation;
    if (isForItem || this.mode === GROUP_ITEM_CREATION) {
      dispatch(itemsCreationActions.setItemGroup({ itemGrp: saved }));
    }
    if (!isForItem && this.mode === GROUP_ITEM_CREATION) {
      const newItem = { mode: AppConstants.ITEM_CREATION_MODE.CREATE, onCreationSuccess };
      return navigation.replace('ItemCreationScreen', this.getNavigationParam('newItem') ?? newItem);
    }
    this.leave();
    if (this.isEdit) setTimeout(() => onCreationSuccess?.(saved), CLOSING_MS);
  };
}

/** The form that creates or edits an item group. */
export const ItemGroupCreationScreen = connectScreen(({ items }) => ({
  itemAttributes: items.itemAttributes,
}))(Screen);

const styles = StyleSheet.create({
  why: { paddingTop: 15, paddingHorizontal: AppTheme.edge },
  kind: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: AppTheme.edge, paddingVertical: 8 },
  kindText: { flexShrink: 1, marginLeft: 12 },
  header: { minHeight: 36 },
});
