import type { ComponentType } from 'react';
import type { FilterTypes } from '@/resources/AppConstants';

/** One thing that can be chosen. The lists carry their choice with them. */
export interface FilterRow {
  id: string;
  name?: string;
  isSelected?: boolean;
}

export interface FilterDataEntry {
  key: FilterTypes;
  list: FilterRow[];
  allowMultiSelect?: boolean;
  /** Draws a row of the list. */
  uiRow: ComponentType<{ data: FilterRow; onPress: (row: FilterRow) => void }>;
}

/** What the user chose: for each kind all rows of its list, selected or not. */
export type ChosenFilters = Partial<Record<FilterTypes, FilterRow[]>>;
