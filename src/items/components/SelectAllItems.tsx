import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';

interface SelectAllItemsProps {
  /** How many items are listed, and how many are selected. */
  listed: number;
  selected: number;
  onSelectAll: () => void;
  onSelectNone: () => void;
}

const { NONE, SOME, ALL } = AppConstants.SELECTION_STATE;

const selectionState = (listed: number, selected: number) => {
  if (listed > 0 && listed === selected) return ALL;
  // More than are listed: they come from a search.
  return selected > 0 && selected < listed ? SOME : NONE;
};

/** Ticks every item of the list, or none. */
export const SelectAllItems = ({ listed, selected, onSelectAll, onSelectNone }: SelectAllItemsProps) => {
  const state = selectionState(listed, selected);
  return (
    <CheckBox
      checkBoxColor={state === NONE ? AppTheme.greyIconColor : AppTheme.primaryAppColor}
      isChecked={state === ALL}
      isIndeterminate={state === SOME}
      leftText={`${AppStrings.selectAll} `}
      onClick={state === ALL ? onSelectNone : onSelectAll}
    />
  );
};
