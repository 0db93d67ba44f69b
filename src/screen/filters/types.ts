import type { ComponentType } from 'react';
import type { FilterTypes } from '@/resources/AppConstants';

/** A row that the user can select in the list of a filter. */
export interface FilterRow {
  id: string;
  name?: string;
  isSelected?: boolean;
}

export interface FilterDataEntry {
  key: FilterTypes;
  list: FilterRow[];
  allowMultiSelect?: boolean;
  uiRow: ComponentType<{ data: FilterRow; onPress: (row: FilterRow) => void }>;
}

/** The filters that the user has set. Each one contains its whole list, in which `isSelected` marks the chosen rows. */
export type ChosenFilters = Partial<Record<FilterTypes, FilterRow[]>>;
