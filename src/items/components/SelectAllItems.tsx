import { AppStrings } from '@/resources/AppStrings';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { InventoryItem } from '../types';

interface SelectAllItemsProps {
  /** The items in the list. Items that are not listed may be selected too. */
  listed: readonly InventoryItem[];
  selected: readonly InventoryItem[];
  onSelect: (items: readonly InventoryItem[]) => void;
  onDeselect: (items: readonly InventoryItem[]) => void;
}

/** A check box that selects or deselects all items in the list. */
export const SelectAllItems = ({ listed, selected, onSelect, onDeselect }: SelectAllItemsProps) => {
  const selectedIds = new Set(selected.map(({ id }) => id));
  const ticked = listed.filter(({ id }) => selectedIds.has(id)).length;
  const isAll = ticked > 0 && ticked === listed.length;
  return (
    <CheckBox
      checkBoxColor={ticked === 0 ? AppTheme.greyIconColor : AppTheme.primaryAppColor}
      isChecked={isAll}
      isIndeterminate={ticked > 0 && !isAll}
      leftText={`${AppStrings.selectAll} `}
      onClick={() => (isAll ? onDeselect : onSelect)(listed)}
    />
  );
};
