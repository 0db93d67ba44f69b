import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import type { AppDispatch, AppState } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ActionRow } from '@/ui/lists/ActionRow';
import { CommonList } from '@/ui/lists/CommonList';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { BottomSheetSearchHeader } from '@/ui/sheets/BottomSheetSearchHeader';
import { firstCharCapital } from '@/utils/format';
import { itemsActions } from '../../itemsActions';
import type { ItemAttribute, ItemAttributeValue } from '../../types';

export interface AttributeValueSheetHandle {
  openSheet: (attribute: ItemAttribute) => void;
}

interface AttributeValueSheetProps {
  dispatch: AppDispatch;
  onChoose: (attribute: ItemAttribute, value: ItemAttributeValue) => void;
  onFailure: (message: string) => void;
  ref?: Ref<AttributeValueSheetHandle>;
}

/** Offers the values of one attribute, and makes a new one of what is typed. */
export const AttributeValueSheet = ({ dispatch, onChoose, onFailure, ref }: AttributeValueSheetProps) => {
  const sheet = useRef<BottomSheet>(null);
  const [attribute, setAttribute] = useState<ItemAttribute>();
  const [searchText, setSearchText] = useState('');
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState<string>();
  const held = useSelector(({ items }: AppState) => items.itemAttributeValues);

  const load = ({ id: itemAttrId }: ItemAttribute) => {
    setLoading(true);
    setFailure(undefined);
    dispatch(
      itemsActions.getItemAttributeValues({
        itemAttrId,
        onSuccess: () => setLoading(false),
        onFailure: (message) => {
          setLoading(false);
          setFailure(message);
        },
      }),
    );
  };
  const openSheet = (opened: ItemAttribute) => {
    setAttribute(opened);
    load(opened);
    sheet.current?.openSheet();
  };
  useImperativeHandle(ref, () => ({ openSheet }));

  const leave = () => {
    setSearchText('');
    sheet.current?.closeSheet();
    Keyboard.dismiss();
  };
  const choose = (value: ItemAttributeValue) => {
    leave();
    if (attribute) onChoose(attribute, value);
  };
  const add = () => {
    if (searchText === '') return onFailure('Please enter value');
    if (!attribute || isLoading) return;
    setLoading(true);
    dispatch(
      itemsActions.addItemAttributeValues({
        itemAttrId: attribute.id,
        data: { name: searchText, code: '', autoGenerateCode: true, description: '' },
        onSuccess: (value) => {
          setLoading(false);
          choose(value);
        },
        onFailure: (message) => {
          setLoading(false);
          onFailure(message);
        },
      }),
    );
  };

  // The state may still hold the values of the attribute before.
  const values = held.filter(({ itemAttributeId }) => String(itemAttributeId) === String(attribute?.id));
  const found = values.filter(({ name }) => name.toLowerCase().includes(searchText.toLowerCase()));
  const name = attribute?.name ? firstCharCapital(attribute.name) : '';
  return (
    <BottomSheet onClickClose={leave} ref={sheet}>
      <BottomSheetSearchHeader
        onChangeSearchText={setSearchText}
        onCloseClick={leave}
        onSubmitEditing={add}
        searchPlaceHolder={`Enter ${name || 'Value'}`}
        searchText={searchText}
      />
      <CommonList
        data={found}
        enableRefresh
        failure={failure}
        isRefreshing={isLoading}
        onRefresh={() => attribute && load(attribute)}
        onRetry={() => attribute && load(attribute)}
        renderEmptyList={() => (
          <PrimaryButton
            containerStyle={styles.add}
            onPress={add}
            title={searchText ? `Add ${searchText}` : `Add New ${name && `${name} `}Value`}
          />
        )}
        renderItem={({ item }) => <ActionRow item={item} onClickItem={choose} value={item.name} />}
      />
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  add: { alignSelf: 'center', marginTop: 20, paddingHorizontal: 15 },
});
