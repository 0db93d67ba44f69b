import { StyleSheet } from 'react-native';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import type { FormField, ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { TextField } from '@/ui/fields/TextField';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { firstCharCapital } from '@/utils/format';
import { itemsActions } from '../../itemsActions';
import type { ItemAttributeValue } from '../../types';
import { newPicker, PickerScreen, type PickerState } from './PickerScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemsAttrValueSearchScreen: {
      itemAttrId: string;
      /** The attribute's name. */
      title: string;
      /** A filter accepts several values, an item only one. */
      mode: ValueOf<'ITEM_ATTR_VALUES_MODES'>;
      dataList: ItemAttributeValue[];
      onRowPress: (values: ItemAttributeValue[], itemAttrId: string) => void;
    };
  }
}

interface Props extends ScreenProps<'ItemsAttrValueSearchScreen'> {
  dispatch: AppDispatch;
  itemAttributeValues: ItemAttributeValue[];
}

interface State extends PickerState<ItemAttributeValue> {
  description: FormField;
}

const emptySheet = { name: { value: '' }, description: { value: '' } };

class Screen extends PickerScreen<ItemAttributeValue, Props, State> {
  override state: State = { ...newPicker, ...emptySheet, chosen: this.getNavigationParam('dataList') ?? [] };

  private itemAttrId = this.getNavigationParam('itemAttrId');
  private isFilter = this.getNavigationParam('mode') === AppConstants.ITEM_ATTR_VALUES_MODES.ITEM_FILTER;

  /** The state may still hold the values of another attribute. */
  protected entries = () =>
    this.props.itemAttributeValues.filter(({ itemAttributeId }) => String(itemAttributeId) === String(this.itemAttrId));

  protected load = (callbacks: Callbacks) =>
    itemsActions.getItemAttributeValues({ itemAttrId: this.itemAttrId, ...callbacks });

  protected pick = (value: ItemAttributeValue) => (this.isFilter ? this.toggle(value) : this.handOver([value]));

  private handOver = (values: ItemAttributeValue[]) =>
    this.goBackThen(() => this.getNavigationParam('onRowPress')(values, this.itemAttrId));

  private onDone = () => {
    const chosen = this.chosenEntries();
    if (chosen.length === 0) return this.showErrorUI(`${ErrorTexts.plzSelect} at least one value`);
    this.handOver(chosen);
  };

  protected override emptySheet = () => emptySheet;

  protected override openSheet(edited?: ItemAttributeValue, name?: string) {
    if (edited) this.setState({ description: { value: edited.description ?? '' } });
    super.openSheet(edited, name);
  }

  protected override nameTaken = ErrorTexts.valueAlreadyExist;

  protected override saveEntry = () => {
    const { description, edited } = this.state;
    if (this.typedName === '' || edited?.code === '') return this.refuseName(ErrorTexts.plzAddValuesProperly);

    const data = { name: this.typedName, description: description.value };
    const { itemAttrId } = this;
    if (edited) {
      const changed = { ...data, code: edited.code, autoGenerateCode: false };
      this.store<void>(
        (callbacks) =>
          itemsActions.updateItemAttributeValues({ itemAttrId, itemAttrValId: edited.id, data: changed, ...callbacks }),
        this.endEditing,
      );
    } else {
      const added = { ...data, code: '', autoGenerateCode: true };
      this.store<ItemAttributeValue>(
        (callbacks) => itemsActions.addItemAttributeValues({ itemAttrId, data: added, ...callbacks }),
        (value) => this.handOver([value]),
      );
    }
  };

  override render() {
    const title = this.getNavigationParam('title') ?? '';
    return this.renderPicker(
      {
        title: `Search ${title}`,
        hasSearch: true,
        canEdit: !this.isFilter,
        onDone: this.isFilter ? this.onDone : undefined,
        addText: this.isFilter ? undefined : `Add New ${title}`,
      },
      {
        title: `Add ${title}`,
        nameLabel: `${firstCharCapital(title)} *`,
        further: <TextField {...this.field('description')} placeHolderText={AppStrings.description} />,
      },
    );
  }

  protected renderEntry = ({ name, code }: ItemAttributeValue) => (
    <>
      <TextLabel text={name} />
      {code ? <TextLabel style={styles.code} text={code} /> : null}
    </>
  );
}

/** Lets the user choose values of one attribute: one for an item, or several for a filter. */
export const ItemsAttrValueSearchScreen = connectScreen(({ items: { itemAttributeValues } }) => ({
  itemAttributeValues,
}))(Screen);

const styles = StyleSheet.create({
  code: { color: AppTheme.lightSecondaryTextColor, fontSize: AppTheme.mediumTextSize },
});
