import type { ComponentType, ReactElement, Ref } from 'react';
import type { RefreshControlProps, StyleProp, ViewStyle } from 'react-native';

/** How high all rows are, how much of them shows, and how far they have been scrolled. */
export interface RowRoom {
  content: number;
  visible: number;
  offset: number;
}

/** What a screen can ask of its list. */
export interface RowListHandle {
  scrollToTop: () => void;
  scrollToEnd: () => void;
}

export interface RowListProps<Row> {
  data: readonly Row[];
  renderItem: (row: { item: Row; index: number }) => ReactElement | null;
  keyExtractor: (row: Row, position: number) => string;
  /** About how high a row is: before the first ones show, no more are drawn than fit in. */
  rowHeight?: number;
  separator: ComponentType;
  header: ReactElement;
  footer: ReactElement | null;
  /** Stands in the place of rows when there are none. */
  empty: ReactElement | null;
  /** Positions of rows, in their order, that stay at the top until the next of them comes there. */
  stickyRows?: readonly number[];
  /** The rows are drawn anew when it changes. */
  extraData?: unknown;
  refreshControl?: ReactElement<RefreshControlProps>;
  onRoomChange: (room: Partial<RowRoom>) => void;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  listRef?: Ref<RowListHandle>;
}
