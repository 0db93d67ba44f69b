import { createRef } from 'react';
import { View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { configurationActions } from '@/services/configurationActions';
import type { ConfigurationEntry } from '@/services/configurationApi';
import type { AppDispatch } from '@/services/state';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ChoiceSheet, type ChoiceSheetHandle } from '@/ui/sheets/ChoiceSheet';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { highlightContainer, highlightValue } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import { firstCharCapital } from '@/utils/format';
import { itemsActions } from '../../itemsActions';
import type { ItemAttribute, ItemAttributeValue, ItemGroup } from '../../types';
import { formStyles } from '../formStyles';
import { attributeOrderOf, isFirstAttribute, withValue } from '../itemForm';
import type { ChosenValue } from '../types';

interface ItemDetails {
  attrValues: ChosenValue[];
  units: string;
  desc: string;
  itemName: string;
  itemCode: string;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddItemDetailsScreen: {
      /** Unused: the screen reads the group from the slice `itemCreation`. */
      itemGroup?: Partial<ItemGroup>;
      itemDetails?: { attrVal?: ChosenValue[]; units?: string; desc?: string };
      isEditMode: boolean;
      setItemDetail: (details: ItemDetails) => void;
    };
  }
}

interface Props extends ScreenProps<'AddItemDetailsScreen'> {
  dispatch: AppDispatch;
  itemGroup?: Partial<ItemGroup>;
  itemAttributes: ItemAttribute[];
  units: ConfigurationEntry[];
}

interface State extends ScreenState {
  attrValues: ChosenValue[];
  unitsVal: FormField;
  desc: FormField;
  /** Has no value of its own, only the error of the first attribute. */
  collection: FormField;
  /** The attribute whose change the user is asked to confirm. */
  dialogItem?: ItemAttribute;
}

class Screen extends BaseScreen<Props, State> {
  private given = this.getNavigationParam('itemDetails') ?? {};
  private unitSheet = createRef<ChoiceSheetHandle>();

  override state: State = {
    isLoading: true,
    attrValues: this.given.attrVal ?? [],
    unitsVal: { value: this.given.units ?? '' },
    desc: { value: this.given.desc ?? '' },
    collection: { value: '' },
  };

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch } = this.props;
    dispatch(configurationActions.getUnits());
    dispatch(
      itemsActions.getItemAttributes({
        onSuccess: this.hideLoader,
        onFailure: this.endLoader,
      }),
    );
  }

  override render() {
    const { itemGroup = {}, itemAttributes, units } = this.props;
    const { unitsVal, isLoading, dialogItem } = this.state;
    const order = attributeOrderOf(itemGroup);
    const { name = '', code = '', taxPercentage = 0 } = itemGroup;
    return this.renderForm(
      {
        title: AppStrings.addItemDetails,
        action: AppStrings.done,
        onAction: this.onDoneClick,
        footer: (
          <View style={highlightContainer}>
            <TextLabel style={highlightValue} text={`${AppStrings.itemName}: ${this.getItemName()}`} />
            <TextLabel style={highlightValue} text={`${AppStrings.itemCode}: ${this.getItemCode()}`} />
          </View>
        ),
      },
      <>
        <TappableTextField
          disabled
          placeHolderText={firstCharCapital(AppStrings.itemGroup)}
          text={`${name}-${code}(tax ${taxPercentage})`}
        />
        {itemAttributes.filter(({ id }) => order.includes(String(id))).map(this.renderAttribute)}
        <TappableTextField
          error={unitsVal.error}
          leftSideImage={AppImages.UNITS_ICON}
          onPress={() => this.unitSheet.current?.openSheet()}
          opensList
          placeHolderText={`${AppStrings.units}*`}
          text={unitsVal.value}
        />
        <TextField {...this.field('desc')} placeHolderText={AppStrings.description} />
        {isLoading && (
          <View style={formStyles.spinner}>
            <AppSpinner />
          </View>
        )}
      </>,
      <>
        <ChoiceSheet
          choices={units}
          onChoose={({ value }) => this.setState({ unitsVal: { value } })}
          onReload={(callbacks) => this.props.dispatch(configurationActions.getUnits(callbacks))}
          ref={this.unitSheet}
          textOf={({ key }) => key}
          title={AppStrings.selectUnits}
        />
        <ConfirmDialog
          cancelLabel={AppStrings.cancel}
          message={AppStrings.warningItemCodeSku}
          okLabel="Continue"
          onCancelPress={() => this.setState({ dialogItem: undefined })}
          onOkPress={() => {
            this.setState({ dialogItem: undefined });
            if (dialogItem) this.searchValue(dialogItem);
          }}
          title={AppStrings.warningItemAttrTitle}
          visible={dialogItem !== undefined}
        />
      </>,
    );
  }

  private renderAttribute = (attribute: ItemAttribute) => {
    const isFirst = isFirstAttribute(this.props.itemGroup, attribute.id);
    const value = this.chosenFor(attribute);
    return (
      <TappableTextField
        error={isFirst ? this.state.collection.error : undefined}
        key={attribute.id}
        leftSideImage={AppImages.ATTRIBUTE_ICON}
        onPress={() =>
          this.getNavigationParam('isEditMode') && value
            ? this.setState({ dialogItem: attribute })
            : this.searchValue(attribute)
        }
        opensList
        placeHolderText={`${firstCharCapital(attribute.name)}${isFirst ? ' *' : ''}`}
        text={value?.name ?? ''}
      />
    );
  };

  private chosenFor = ({ id }: ItemAttribute): ItemAttributeValue | undefined =>
    this.state.attrValues.find((chosen) => chosen.id === String(id))?.data;

  private searchValue = (attribute: ItemAttribute) => {
    const value = this.chosenFor(attribute);
    this.props.dispatch(
      navigationActions.showItemAttrValueSearchScreen({
        id: attribute.id,
        onRowPress: this.onDynamicRowSelect,
        dynamicList: value ? [value] : [],
        title: attribute.name,
        mode: AppConstants.ITEM_ATTR_VALUES_MODES.ITEM_CREATION,
      }),
    );
  };

  private onDynamicRowSelect = ([data]: ItemAttributeValue[], attributeId: string) => {
    const id = String(attributeId);
    this.setState(({ attrValues, collection }) => ({
      attrValues: withValue(attrValues, { id, data }),
      collection: isFirstAttribute(this.props.itemGroup, id) ? { value: '' } : collection,
    }));
  };

  /** Only a preview: the name that is saved leaves out empty parts. */
  private getItemName = () =>
    [this.props.itemGroup?.name, ...this.state.attrValues.map(({ data }) => data?.name)].join(' ');

  private getItemCode = () =>
    [this.props.itemGroup?.code, ...this.state.attrValues.map(({ data }) => data?.code)].join('-');

  private onDoneClick = () => {
    const { attrValues, unitsVal, desc } = this.state;
    const hasFirst = attrValues.some(({ id }) => isFirstAttribute(this.props.itemGroup, id));
    this.updateError(unitsVal.value === '', 'Please select unit', false, 'unitsVal');
    this.updateError(!hasFirst, AppStrings.error_cannot_be_empty, false, 'collection');
    if (!hasFirst || unitsVal.value === '') return this.refuseForm();
    this.getNavigationParam('setItemDetail')({
      attrValues,
      units: unitsVal.value,
      desc: desc.value,
      itemName: this.getItemName(),
      itemCode: this.getItemCode(),
    });
    this.goBack();
  };
}

/** A form for an item's attribute values, unit and description. */
export const AddItemDetailsScreen = connectScreen(({ items, itemCreation, configuration }) => ({
  itemGroup: itemCreation.itemGroup,
  itemAttributes: items.itemAttributes,
  units: configuration.units,
}))(Screen);
