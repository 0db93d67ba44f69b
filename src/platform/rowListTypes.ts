import type { ComponentType, ReactElement, Ref } from 'react';
import type { RefreshControlProps, StyleProp, ViewStyle } from 'react-native';

/** In pixels: the height of all rows, the height of the visible part, and how far the list has been scrolled. */
export interface ScrollMetrics {
  content: number;
  visible: number;
  offset: number;
}

export interface RowListHandle {
  scrollToTop: () => void;
  scrollToEnd: () => void;
}

export interface RowListProps<Row> {
  data: readonly Row[];
  renderItem: (row: { item: Row; index: number }) => ReactElement | null;
  keyExtractor: (row: Row, position: number) => string;
  /** The approximate height of a row. The first rendering then includes only as many rows as fit on the screen. */
  rowHeight?: number;
  separator: ComponentType;
  header: ReactElement;
  footer: ReactElement | null;
  /** Shown instead of rows when there are none. */
  empty: ReactElement | null;
  /** Positions, in ascending order, of rows that stick to the top until the next one of them arrives there. */
  stickyRows?: readonly number[];
  /** All visible rows are rendered again when this value changes. */
  extraData?: unknown;
  refreshControl?: ReactElement<RefreshControlProps>;
  onScrollMetrics: (metrics: Partial<ScrollMetrics>) => void;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  listRef?: Ref<RowListHandle>;
}
