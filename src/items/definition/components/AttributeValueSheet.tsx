import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput } from 'react-native';
import type { AppDispatch } from '@/services/state';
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
  /** Also offers to add `suggestion` as a new value. */
  openSheet: (attribute: ItemAttribute, suggestion?: string) => void;
}

interface AttributeValueSheetProps {
  dispatch: AppDispatch;
  onChoose: (attribute: ItemAttribute, value: ItemAttributeValue) => void;
  onFailure: (message: string) => void;
  ref?: Ref<AttributeValueSheetHandle>;
}

/** Created each time the sheet opens. The sheet may be opened again while an earlier value is still being stored. */
interface Opening {
  attribute: ItemAttribute;
  suggestion: string;
}

/** Lets the user choose a value of an attribute, or add the typed text as a new one. */
export const AttributeValueSheet = ({ dispatch, onChoose, onFailure, ref }: AttributeValueSheetProps) => {
  const sheet = useRef<BottomSheet>(null);
  const field = useRef<TextInput>(null);
  const [opening, setOpening] = useState<Opening>();
  const [searchText, setSearchText] = useState('');
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState<string>();
  const [adding, setAdding] = useState<Opening>();
  const isAdding = adding !== undefined && adding === opening;
  const { attribute, suggestion = '' } = opening ?? {};
  /** The loaded values by attribute id, as values of several attributes may be loading at once. */
  const [loaded, setLoaded] = useState<Record<string, readonly ItemAttributeValue[]>>({});
  const values = (attribute && loaded[attribute.id]) ?? [];
  const typed = searchText.trim();
  const shown = useRef<Opening>(undefined);
  /** Counts the user's choices for each attribute, to notice one that is made while a new value is being stored. */
  const choices = useRef<Record<string, number>>({});
  /**
   * One object for each new value. `createOnce` needs it to recognise a value that is sent again, and not store it
   * twice.
   */
  const forms = useRef<Record<string, object>>({});

  const load = async ({ id: itemAttrId }: ItemAttribute) => {
    setLoading(true);
    setFailure(undefined);
    const { reply, failure: message } = await dispatch(itemsActions.getItemAttributeValues({ itemAttrId }));
    if (reply) setLoaded((others) => ({ ...others, [itemAttrId]: reply }));
    if (shown.current?.attribute.id === itemAttrId) {
      setLoading(false);
      setFailure(message);
    }
    return reply;
  };
  const openSheet = async (opened: ItemAttribute, suggested = '') => {
    const thisOpening = { attribute: opened, suggestion: suggested };
    shown.current = thisOpening;
    setOpening(thisOpening);
    sheet.current?.openSheet();
    const known = await load(opened);
    // If there are no values to choose from, the user has to type the first one.
    if (shown.current === thisOpening && !known?.length) field.current?.focus();
  };
  useImperativeHandle(ref, () => ({ openSheet: (...opened) => void openSheet(...opened) }));

  const leave = () => {
    shown.current = undefined;
    setSearchText('');
    sheet.current?.closeSheet();
    Keyboard.dismiss();
  };
  const choose = (of: ItemAttribute, value: ItemAttributeValue) => {
    choices.current[of.id] = (choices.current[of.id] ?? 0) + 1;
    if (shown.current?.attribute.id === of.id) leave();
    onChoose(of, value);
  };
  const add = async (newName: string) => {
    if (newName === '') {
      field.current?.focus();
      return onFailure('Please enter value');
    }
    if (!opening || !attribute || isAdding) return;
    setAdding(opening);
    const before = choices.current[attribute.id];
    const chooseAdded = (value: ItemAttributeValue) => {
      // The user may have opened the sheet again and chosen another value in the meantime.
      if (choices.current[attribute.id] === before) choose(attribute, value);
    };
    // If the value already exists, perhaps from another phone, it is chosen instead of being added a second time.
    const known = ((await load(attribute)) ?? values).find((value) => isSameName(value.name, newName));
    const name = `${attribute.id} ${newName.toLowerCase()}`;
    if (known) chooseAdded(known);
    else {
      await dispatch(
        itemsActions.addItemAttributeValues({
          itemAttrId: attribute.id,
          data: { name: newName, code: '', autoGenerateCode: true, description: '' },
          form: (forms.current[name] ??= {}),
          onSuccess: (value) => {
            delete forms.current[name];
            chooseAdded(value);
          },
          onFailure,
        }),
      );
    }
    setAdding((latest) => (latest === opening ? undefined : latest));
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
  // "L" can be added even if the search finds "XL".
  const isNew = offered !== '' && found.length > 0 && !found.some((value) => isSameName(value.name, offered));
  return (
    <BottomSheet label={prompt} onClickClose={leave} ref={sheet}>
      <BottomSheetSearchHeader
        onChangeSearchText={setSearchText}
        inputRef={field}
        onCloseClick={leave}
        onSubmitEditing={(text) => void add(text.trim())}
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
