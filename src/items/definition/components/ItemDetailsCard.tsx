import { StyleSheet, View } from 'react-native';
import type { FormField } from '@/screen/BaseScreen';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField, type TextFieldProps } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ListFailure } from '@/ui/lists/ListFailure';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { firstCharCapital } from '@/utils/format';
import type { FieldError } from '@/utils/validation';
import type { ItemAttribute, ItemGroup } from '../../types';
import { formStyles } from '../formStyles';
import { attributeOrderOf } from '../itemForm';
import type { ChosenValue } from '../types';

interface ItemDetailsCardProps {
  group: Partial<ItemGroup>;
  /** Absent while the group cannot be changed. */
  onGroupPress?: () => void;
  /** All attributes of the company, of which only those of the group are shown. */
  attributes: readonly ItemAttribute[];
  areAttributesLoading: boolean;
  onAttributesRetry: () => void;
  attrValues: readonly ChosenValue[];
  onAttributePress: (attribute: ItemAttribute) => void;
  /** Preview of a new item's name. Absent for a stored item. */
  itemName?: string;
  /** The error of the first attribute, the only one that is required. */
  collectionError?: FieldError;
  unit: FormField;
  onUnitPress: () => void;
  description: TextFieldProps;
  /** The form's only price field while the advanced fields are hidden. */
  price?: TextFieldProps;
  isInStore: boolean;
  onStoreChange: (isInStore: boolean) => void;
  isAdvanceOption: boolean;
  onMoreOrLess: () => void;
}

/** The part of the item form that is always shown. */
export const ItemDetailsCard = ({
  group,
  onGroupPress,
  attributes,
  areAttributesLoading,
  onAttributesRetry,
  attrValues,
  onAttributePress,
  itemName,
  collectionError,
  unit,
  onUnitPress,
  description,
  price,
  isInStore,
  onStoreChange,
  isAdvanceOption,
  onMoreOrLess,
}: ItemDetailsCardProps) => {
  const order = attributeOrderOf(group);
  const shown = order.flatMap((id) => attributes.filter((attribute) => String(attribute.id) === id));
  return (
    <>
      <TappableTextField
        disabled={!onGroupPress}
        leftSideImage={AppImages.ITEM_DETAILS_GREY_ICON}
        onPress={onGroupPress}
        opensList={onGroupPress !== undefined}
        placeHolderText={firstCharCapital(AppStrings.itemGroup)}
        text={group.name === undefined ? '' : `${group.name}(${group.taxPercentage ?? 0})`}
      />
      {order.length > 0 && shown.length === 0 && !areAttributesLoading && <ListFailure onRetry={onAttributesRetry} />}
      {shown.map((attribute) => {
        const isFirst = String(attribute.id) === order[0];
        return (
          <TappableTextField
            error={isFirst ? collectionError : undefined}
            key={attribute.id}
            leftSideImage={AppImages.ATTRIBUTE_ICON}
            onPress={() => onAttributePress(attribute)}
            opensList
            placeHolderText={`${firstCharCapital(attribute.name)} ${isFirst ? '*' : '(optional)'}`}
            text={attrValues.find(({ id }) => id === String(attribute.id))?.data?.name ?? ''}
          />
        );
      })}
      {shown.length > 0 && itemName !== undefined && (
        <TextLabel
          containerStyle={styles.name}
          style={styles.nameText}
          text={itemName ? `${AppStrings.itemName}: ${itemName}` : 'What you enter here becomes the name of the item.'}
        />
      )}
      <TappableTextField
        error={unit.error}
        leftSideImage={AppImages.UNITS_ICON}
        onPress={onUnitPress}
        opensList
        placeHolderText={`${AppStrings.units}*`}
        text={unit.value}
      />
      <TextField
        {...description}
        leftSideImage={AppImages.DESC_ICON}
        placeHolderText={`${AppStrings.description} (optional)`}
      />
      {price && (
        <TextField
          {...price}
          currency
          keyboardType="numeric"
          leftSideImage={AppImages.PRICE_ICON}
          placeHolderText={AppStrings.price}
        />
      )}
      <View style={styles.store}>
        <TextLabel containerStyle={formStyles.half} text={AppStrings.showBazrioText} />
        <OnOffSwitch accessibilityLabel={AppStrings.showBazrioText} onValueChange={onStoreChange} value={isInStore} />
      </View>
      <Touchable accessibilityRole="button" onPress={onMoreOrLess} style={styles.more}>
        <TextLabel style={styles.link} text={isAdvanceOption ? 'Show Less Fields' : 'Show More Fields'} />
      </Touchable>
      {areAttributesLoading && (
        <View style={formStyles.spinner}>
          <AppSpinner />
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  name: { marginTop: 6, marginLeft: AppTheme.edge + 25, marginRight: AppTheme.edge },
  nameText: { color: AppTheme.paragraphColor, fontSize: AppTheme.mediumTextSize },
  store: { flexDirection: 'row', alignItems: 'center', marginTop: 20, marginHorizontal: AppTheme.edge },
  more: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', paddingHorizontal: 15 },
  link: { color: AppTheme.linkColor },
});
