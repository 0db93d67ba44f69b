import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { itemsActions } from '../../itemsActions';
import { labelBorderColor, labelTextColor } from '../../labelColor';
import type { CatalogueLabel } from '../../types';
import { newPicker, PickerScreen, type PickerState } from './PickerScreen';

const { CATALOGUE_LABEL_COLORS, ITEM_TAGS_VALUES_MODES } = AppConstants;
const { ITEM_FILTER, ADD_ITEMS_LABEL } = ITEM_TAGS_VALUES_MODES;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ItemTagsSearchScreen: {
      /** Receives at least one label. */
      onDoneClick: (labels: CatalogueLabel[]) => void;
      dataList?: CatalogueLabel[];
      mode: ValueOf<'ITEM_TAGS_VALUES_MODES'>;
      title?: string;
    };
  }
}

interface Props extends ScreenProps<'ItemTagsSearchScreen'> {
  dispatch: AppDispatch;
  itemTagsListing: CatalogueLabel[];
}

interface State extends PickerState<CatalogueLabel> {
  bgColor: string;
}

const emptySheet = { name: { value: '' }, bgColor: CATALOGUE_LABEL_COLORS[4] };
const colorNames = ['White', 'Red', 'Orange', 'Yellow', 'Green', 'Blue', 'Purple', 'Grey'];

class Screen extends PickerScreen<CatalogueLabel, Props, State> {
  override state: State = { ...newPicker, ...emptySheet, chosen: this.getNavigationParam('dataList') ?? [] };

  private mode = this.getNavigationParam('mode');

  protected entries = () => this.props.itemTagsListing;
  protected load = (callbacks: Callbacks) => itemsActions.getItemTagsList(callbacks);
  protected pick = this.toggle;
  protected override emptySheet = () => emptySheet;

  private onDone = () => {
    const chosen = this.chosenEntries();
    if (chosen.length === 0) return this.showErrorUI(`${ErrorTexts.plzSelect} at least one value`);
    this.goBackThen(() => this.getNavigationParam('onDoneClick')(chosen));
  };

  protected override openSheet(edited?: CatalogueLabel, name?: string) {
    if (edited) this.setState({ bgColor: edited.bgColor });
    super.openSheet(edited, name);
  }

  protected override saveEntry = () => {
    const { bgColor, edited } = this.state;
    if (this.typedName === '') return this.refuseName(ErrorTexts.plzAddValuesProperly);
    const data = { name: this.typedName, bgColor };
    this.store<void>(
      (callbacks) =>
        edited
          ? itemsActions.updateItemLabelTag({ itemTagId: edited.id, data: { ...edited, ...data }, ...callbacks })
          : itemsActions.addItemLabelTag({ data, ...callbacks }),
      this.endEditing,
    );
  };

  override render() {
    const { mode } = this;
    const canAdd = mode !== ITEM_FILTER;
    return this.renderPicker(
      {
        title: `Search ${this.getNavigationParam('title') ?? ''}`,
        hasSearch: true,
        canEdit: canAdd && mode !== ADD_ITEMS_LABEL,
        onDone: this.onDone,
        addText: canAdd ? `Add New ${AppStrings.catalogue_label}` : undefined,
      },
      { nameLabel: `${AppStrings.catalogue_label} Name*`, further: this.renderColors() },
    );
  }

  protected renderEntry = ({ name, description, bgColor }: CatalogueLabel) => (
    <View style={[styles.label, { backgroundColor: bgColor, borderColor: labelBorderColor(bgColor) }]}>
      <TextLabel style={{ color: labelTextColor(bgColor) }} text={name} />
      {description ? <TextLabel style={{ color: labelTextColor(bgColor) }} text={description} /> : null}
    </View>
  );

  private renderColors() {
    return (
      <>
        <TextLabel containerStyle={styles.colorsTitle} text={`${AppStrings.selectLabelColor}:`} />
        <ScrollView
          accessibilityLabel={AppStrings.selectLabelColor}
          accessibilityRole="radiogroup"
          contentContainerStyle={styles.colors}
          horizontal
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          style={styles.colorRow}
        >
          {CATALOGUE_LABEL_COLORS.map((color, position) => (
            <Touchable
              accessibilityLabel={colorNames[position]}
              accessibilityRole="radio"
              aria-checked={color === this.state.bgColor}
              key={color}
              onPress={() => this.setState({ bgColor: color })}
              style={[styles.color, { backgroundColor: color, borderColor: labelBorderColor(color) }]}
            >
              {color === this.state.bgColor && <Image source={AppImages.CHECK_CIRCLE_DARK_GREY} style={styles.tick} />}
            </Touchable>
          ))}
        </ScrollView>
      </>
    );
  }
}

/** Lets the user choose catalogue labels, and create new ones in one of eight colours. */
export const ItemTagsSearchScreen = connectScreen(({ items: { itemTagsListing } }) => ({ itemTagsListing }))(Screen);

const styles = StyleSheet.create({
  label: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 12,
  },
  colorsTitle: { marginTop: 12, marginHorizontal: AppTheme.edge },
  colorRow: { flexGrow: 0 },
  colors: { gap: 12, paddingVertical: 12, paddingHorizontal: AppTheme.edge },
  color: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: AppColors.lightGray,
    borderRadius: 18,
  },
  tick: { width: 22, height: 22 },
});
