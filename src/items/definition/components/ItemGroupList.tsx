import { CommonList } from '@/ui/lists/CommonList';
import type { ItemGroup } from '../../types';
import { ItemGroupRow } from './ItemGroupRow';

interface Pressed {
  item: ItemGroup;
}

interface ItemGroupListProps {
  itemGroupsData: ItemGroup[];
  selectedItems?: Pick<ItemGroup, 'id'>[];
  /** Shows check boxes. A tap then calls `onItemGroupSelect` instead of `onItemGroupPress`. */
  allowSelection?: boolean;
  onItemGroupSelect?: (pressed: Pressed) => void;
  onItemGroupPress?: (pressed: Pressed) => void;
  isLoading?: boolean;
  onRefresh?: () => void;
  /** Why the groups could not be loaded. */
  failure?: string;
}

export const ItemGroupList = ({
  itemGroupsData,
  selectedItems = [],
  allowSelection = false,
  onItemGroupSelect,
  onItemGroupPress,
  isLoading = false,
  onRefresh,
  failure,
}: ItemGroupListProps) => (
  <CommonList
    data={itemGroupsData}
    enableRefresh
    extraData={selectedItems}
    failure={failure}
    isRefreshing={isLoading}
    onRefresh={onRefresh}
    onRetry={onRefresh}
    renderItem={({ item }) => (
      <ItemGroupRow
        allowSelection={allowSelection}
        data={item}
        isSelected={selectedItems.some(({ id }) => id === item.id)}
        onPress={(pressed) => (allowSelection ? onItemGroupSelect : onItemGroupPress)?.(pressed)}
      />
    )}
  />
);
