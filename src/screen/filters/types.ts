import type { ComponentType } from 'react';
import type { FilterTypes } from '@/resources/AppConstants';

/** An entry that the user can choose. The list itself records the choice, in `isSelected`. */
export interface FilterRow {
  id: string;
  name?: string;
  isSelected?: boolean;
}

export interface FilterDataEntry {
  key: FilterTypes;
  list: FilterRow[];
  allowMultiSelect?: boolean;
  /** Renders a row of the list. */
  uiRow: ComponentType<{ data: FilterRow; onPress: (row: FilterRow) => void }>;
}

/** The user's choice: for each filter all rows of its list, selected or not. */
export type ChosenFilters = Partial<Record<FilterTypes, FilterRow[]>>;
