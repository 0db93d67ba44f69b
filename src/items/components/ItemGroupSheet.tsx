import { memo, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch, AppState } from '@/services/state';
import { ActionRow } from '@/ui/lists/ActionRow';
import { CommonList } from '@/ui/lists/CommonList';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { BottomSheetSearchHeader } from '@/ui/sheets/BottomSheetSearchHeader';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { ALL_ITEMS_LABEL, itemGroupLabel, searchItemGroups } from '../itemGroups';
import { itemsActions } from '../itemsActions';
import type { ItemGroup } from '../types';

export interface ItemGroupSheetHandle {
  openSheet: () => void;
  closeSheet: () => void;
}

interface ItemGroupSheetProps {
  /** Called without a group when the user chooses the items of all groups. */
  onSelect: (group?: ItemGroup) => void;
  /** Adds "All items group" as the first entry. */
  offersAll?: boolean;
  /**
   * Called with the search text when the user wants to add a new group. Without this callback there is no button for
   * it.
   */
  onNewGroup?: (name: string) => void;
  ref?: Ref<ItemGroupSheetHandle>;
}

/** Lets the user choose one of the company's item groups, with a search by name. */
export const ItemGroupSheet = memo(function ItemGroupSheet({
  onSelect,
  offersAll = false,
  onNewGroup,
  ref,
}: ItemGroupSheetProps) {
  const sheet = useRef<ModalBottomSheet>(null);
  const [searchText, setSearchText] = useState('');
  const dispatch = useDispatch<AppDispatch>();
  const groups = useSelector(({ items }: AppState) => items.itemsGroupListing);
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState<string>();
  const reload = () => {
    setLoading(true);
    setFailure(undefined);
    dispatch(
      itemsActions.getItemGroupListing({
        onSuccess: () => setLoading(false),
        onFailure: (message) => {
          setLoading(false);
          setFailure(message);
        },
      }),
    );
  };
  const close = () => sheet.current?.closeSheet();
  const leave = () => {
    setSearchText('');
    close();
  };
  useImperativeHandle(ref, () => ({
    openSheet: () => {
      // Loading the groups may have failed earlier, and other phones may have added some since.
      if (groups.length === 0) reload();
      else void dispatch(itemsActions.getItemGroupListing({}));
      sheet.current?.openSheet();
    },
    closeSheet: close,
  }));

  const found = searchItemGroups(groups, searchText);
  const renderGroup = ({ item }: { item?: ItemGroup }) => (
    <ActionRow
      onClickItem={() => {
        close();
        onSelect(item);
      }}
      value={item ? itemGroupLabel(item) : ALL_ITEMS_LABEL}
    />
  );
  return (
    <ModalBottomSheet label={AppStrings.selectItemGrp} ref={sheet}>
      <BottomSheetSearchHeader
        addBtnTitle={AppStrings.newGrp}
        onAddBtnClick={() => {
          leave();
          onNewGroup?.(searchText.trim());
        }}
        onChangeSearchText={setSearchText}
        onCloseClick={leave}
        searchPlaceHolder={AppStrings.searchitemGroup}
        searchText={searchText}
        showAddBtn={onNewGroup !== undefined}
        title={AppStrings.selectItemGrp}
      />
      <CommonList
        data={found}
        enableRefresh
        failure={failure}
        isRefreshing={isLoading}
        onRefresh={reload}
        onRetry={reload}
        renderItem={renderGroup}
        renderListHeader={() =>
          offersAll ? (
            <>
              {renderGroup({})}
              <ListSeparator />
            </>
          ) : null
        }
      />
    </ModalBottomSheet>
  );
});
