import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput } from 'react-native';
import { useSelector } from 'react-redux';
import type { AppDispatch, AppState } from '@/services/state';
import { stopWaiting } from '@/services/waiting';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ActionRow } from '@/ui/lists/ActionRow';
import { CommonList } from '@/ui/lists/CommonList';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { BottomSheetSearchHeader } from '@/ui/sheets/BottomSheetSearchHeader';
import { firstCharCapital } from '@/utils/format';
import { findByName, isSameName } from '@/utils/names';
import { itemsActions } from '../../itemsActions';
import type { ItemAttribute, ItemAttributeValue } from '../../types';

export interface AttributeValueSheetHandle {
  /** Besides what there is, offers to add this value. */
  openSheet: (attribute: ItemAttribute, suggestion?: string) => void;
}

interface AttributeValueSheetProps {
  dispatch: AppDispatch;
  onChoose: (attribute: ItemAttribute, value: ItemAttributeValue) => void;
  onFailure: (message: string) => void;
  ref?: Ref<AttributeValueSheetHandle>;
}

/** The state holds the values of the attribute that was loaded last. */
const valuesOf = (attribute: ItemAttribute | undefined, held: readonly ItemAttributeValue[]) =>
  held.filter(({ itemAttributeId }) => String(itemAttributeId) === String(attribute?.id));

/** Offers the values of one attribute, and makes a new one of what is typed. */
export const AttributeValueSheet = ({ dispatch, onChoose, onFailure, ref }: AttributeValueSheetProps) => {
  const sheet = useRef<BottomSheet>(null);
  const field = useRef<TextInput>(null);
  const [attribute, setAttribute] = useState<ItemAttribute>();
  const [searchText, setSearchText] = useState('');
  const [suggestion, setSuggestion] = useState('');
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState<string>();
  const [isAdding, setAdding] = useState(false);
  const held = useSelector(({ items }: AppState) => items.itemAttributeValues);
  const values = valuesOf(attribute, held);
  const typed = searchText.trim();
  /** The attribute that the sheet is open for now, and the end of its loading. */
  const shown = useRef<ItemAttribute>(undefined);
  const loaded = useRef<Promise<unknown>>(undefined);

  const latestValues = (of: ItemAttribute) =>
    valuesOf(
      of,
      dispatch((_dispatch, getState) => getState().items.itemAttributeValues),
    );

  const load = ({ id: itemAttrId }: ItemAttribute) => {
    setLoading(true);
    setFailure(undefined);
    loaded.current = dispatch(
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
  const openSheet = async (opened: ItemAttribute, suggested = '') => {
    // A value that is still on its way since the sheet was closed would hold back the next one.
    if (isAdding) stopWaiting();
    shown.current = opened;
    setSuggestion(suggested);
    setAttribute(opened);
    load(opened);
    sheet.current?.openSheet();
    await loaded.current;
    // Where there is nothing to choose, the first value is to be typed.
    if (shown.current === opened && latestValues(opened).length === 0) field.current?.focus();
  };
  useImperativeHandle(ref, () => ({ openSheet: (...opened) => void openSheet(...opened) }));

  const leave = () => {
    shown.current = undefined;
    setSearchText('');
    sheet.current?.closeSheet();
    Keyboard.dismiss();
  };
  const choose = (of: ItemAttribute, value: ItemAttributeValue) => {
    if (shown.current === of) leave();
    onChoose(of, value);
  };
  const add = async (newName: string) => {
    if (newName === '') {
      field.current?.focus();
      return onFailure('Please enter value');
    }
    if (!attribute || isAdding) return;
    setAdding(true);
    // Who types a value that there is wants that one, and no second one with another code. Another phone may just have made it.
    load(attribute);
    await loaded.current;
    const known = latestValues(attribute).find((value) => isSameName(value.name, newName));
    if (known) choose(attribute, known);
    else {
      await dispatch(
        itemsActions.addItemAttributeValues({
          itemAttrId: attribute.id,
          data: { name: newName, code: '', autoGenerateCode: true, description: '' },
          onSuccess: (value) => choose(attribute, value),
          onFailure,
        }),
      );
    }
    setAdding(false);
  };

  const found = findByName(values, typed);
  const name = attribute?.name ? firstCharCapital(attribute.name) : '';
  const prompt = `Enter ${name || 'Value'}`;
  const offered = typed || suggestion;
  const renderAdd = () => (
    <PrimaryButton
      containerStyle={styles.add}
      isLoading={isAdding}
      onPress={() => void add(offered)}
      title={offered ? `Add ${offered}` : `Add New ${name && `${name} `}Value`}
    />
  );
  // "L" is to be had also where there is an "XL".
  const isNew = offered !== '' && found.length > 0 && !found.some((value) => isSameName(value.name, offered));
  return (
    <BottomSheet label={prompt} onClickClose={leave} ref={sheet}>
      <BottomSheetSearchHeader
        onChangeSearchText={setSearchText}
        inputRef={field}
        onCloseClick={leave}
        onSubmitEditing={() => void add(typed)}
        searchPlaceHolder={prompt}
        searchText={searchText}
      />
      <CommonList
        data={found}
        enableRefresh
        failure={failure}
        footerComponent={isNew ? renderAdd : undefined}
        isRefreshing={isLoading || isAdding}
        onRefresh={() => attribute && load(attribute)}
        onRetry={() => attribute && load(attribute)}
        renderEmptyList={renderAdd}
        renderItem={({ item }) => (
          <ActionRow item={item} onClickItem={(value) => attribute && choose(attribute, value)} value={item.name} />
        )}
      />
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  add: { alignSelf: 'center', maxWidth: '90%', marginTop: 20, paddingHorizontal: 15 },
});
