import { memo, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { AppStrings } from '@/resources/AppStrings';
import { ActionRow } from '@/ui/lists/ActionRow';
import { CommonList } from '@/ui/lists/CommonList';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { BottomSheetSearchHeader } from '@/ui/sheets/BottomSheetSearchHeader';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { ALL_ITEMS_LABEL, itemGroupLabel, searchItemGroups } from '../itemGroups';
import type { ItemGroup } from '../types';

export interface ItemGroupSheetHandle {
  openSheet: () => void;
  closeSheet: () => void;
}

interface ItemGroupSheetProps {
  groups: ItemGroup[];
  /** Gets nothing when the items of all groups are chosen. */
  onSelect: (group?: ItemGroup) => void;
  /** Whether "All items group" heads the list. */
  offersAll?: boolean;
  onNewGroup?: () => void;
  isRefreshing?: boolean;
  onRefresh?: () => void;
  ref?: Ref<ItemGroupSheetHandle>;
}

/** Offers the company's item groups, to be searched by name. */
export const ItemGroupSheet = memo(function ItemGroupSheet({
  groups,
  onSelect,
  offersAll = false,
  onNewGroup,
  isRefreshing,
  onRefresh,
  ref,
}: ItemGroupSheetProps) {
  const sheet = useRef<ModalBottomSheet>(null);
  const [searchText, setSearchText] = useState('');
  const close = () => sheet.current?.closeSheet();
  const leave = () => {
    setSearchText('');
    close();
  };
  useImperativeHandle(ref, () => ({ openSheet: () => sheet.current?.openSheet(), closeSheet: close }), []);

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
          onNewGroup?.();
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
        enableRefresh={onRefresh !== undefined}
        isRefreshing={isRefreshing}
        onRefresh={onRefresh}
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
