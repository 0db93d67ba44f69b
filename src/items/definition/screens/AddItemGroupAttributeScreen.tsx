import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { Chip } from '@/ui/buttons/Chip';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { isSame } from '@/utils/lists';
import { itemsActions } from '../../itemsActions';
import type { ItemAttribute } from '../../types';
import type { AttributeDetails } from '../itemGroupForm';
import { newPicker, PickerScreen, type PickerState } from './PickerScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddItemGroupAttributeScreen: {
      attrDetails: AttributeDetails;
      /** Receives one to three attributes in the chosen order. */
      setAttrDetails: (attributes: ItemAttribute[]) => void;
      isAdvance?: boolean;
    };
  }
}

interface Props extends ScreenProps<'AddItemGroupAttributeScreen'> {
  dispatch: AppDispatch;
  itemAttributes: ItemAttribute[];
  latestGroupAttr: string[];
}

const MOST = 3;
const { attr, select_attr, warningAttrSelection, warningAttrEdit, selectedAttrFrmBelow } = AppStrings;

class Screen extends PickerScreen<ItemAttribute, Props, PickerState<ItemAttribute>> {
  private given = this.getNavigationParam('attrDetails');

  override state: PickerState<ItemAttribute> = { ...newPicker, chosen: this.given.isSet ? this.given.attrs : [] };

  protected entries = () => this.props.itemAttributes;

  protected load = (callbacks: Callbacks) => itemsActions.getItemAttributes(callbacks);

  /** If `getLatestGroupAttributes` has been called, a new group starts with the attributes that it has loaded. */
  override componentDidUpdate({ itemAttributes: before }: Props) {
    const { latestGroupAttr, itemAttributes } = this.props;
    if (before === itemAttributes || this.given.isSet || this.state.chosen.length > 0) return;
    const chosen = latestGroupAttr.flatMap((id) => itemAttributes.filter(isSame({ id })));
    if (chosen.length > 0) this.change({ chosen });
  }

  protected pick = (attribute: ItemAttribute) => {
    if (!this.isChosen(attribute) && this.state.chosen.length === MOST) return this.showErrorUI(ErrorTexts.max3Attr);
    this.toggle(attribute);
  };

  protected override saveEntry = () => {
    const { edited } = this.state;
    const name = this.typedName;
    if (name === '') return this.refuseName(`${ErrorTexts.plzEnter} ${AppStrings.name}`);
    this.store<ItemAttribute>(
      (callbacks) =>
        edited
          ? itemsActions.updateItemAttributes({
              itemAttrId: edited.id,
              data: { ...edited, name },
              ...callbacks,
            })
          : itemsActions.addItemAttributes({ data: { name }, ...callbacks }),
      (stored) => {
        if (!edited) this.reload();
        if (!this.isChosen(stored)) this.pick(stored);
      },
    );
  };

  private onDone = () => {
    const chosen = this.chosenEntries();
    if (chosen.length === 0) return this.showErrorUI(warningAttrSelection);
    this.goBackThen(() => this.getNavigationParam('setAttrDetails')(chosen));
  };

  override render() {
    return this.renderPicker(
      {
        title: select_attr,
        canEdit: true,
        endEditing: AppStrings.save,
        onDone: this.onDone,
        addText: 'Add Custom Attribute',
        top: this.renderChosen(),
      },
      { title: `${this.state.edited ? AppStrings.Edit : 'Add'} ${attr}`, nameLabel: `${attr} Name*` },
    );
  }

  protected renderEntry = ({ name }: ItemAttribute) => <TextLabel text={name} />;

  private renderChosen() {
    const { isEditing } = this.state;
    const chosen = this.chosenEntries();
    if (isEditing || chosen.length === 0) {
      return <TextLabel containerStyle={styles.top} text={isEditing ? warningAttrEdit : warningAttrSelection} />;
    }
    return (
      <View style={styles.top}>
        <View style={styles.chips}>
          {chosen.map((attribute, position) => (
            <Chip
              crossBtnClick={this.toggle}
              data={attribute}
              key={attribute.id}
              title={`  ${position + 1}. ${attribute.name}`}
            />
          ))}
        </View>
        <TextLabel style={styles.hint} text={`${selectedAttrFrmBelow}:`} />
      </View>
    );
  }
}

/** Lets the user choose the attributes of a group's items. The item form asks for them in the chosen order. */
export const AddItemGroupAttributeScreen = connectScreen(({ items: { itemAttributes, latestGroupAttr } }) => ({
  itemAttributes,
  latestGroupAttr,
}))(Screen);

const styles = StyleSheet.create({
  top: { paddingHorizontal: AppTheme.edge, paddingVertical: 15, backgroundColor: AppTheme.footerColor },
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
  hint: { fontFamily: AppTheme.appBoldFont },
});
