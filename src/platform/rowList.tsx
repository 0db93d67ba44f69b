import { useImperativeHandle, useRef } from 'react';
import { FlatList, useWindowDimensions } from 'react-native';
import type { RowListProps } from './rowListTypes';

/** How many times its visible part a list keeps drawn: each row more costs time whenever the rows change at once. */
const WINDOW = 7;

/** Rows of any number: only those near the visible ones are drawn. */
export const RowList = <Row,>({
  separator,
  header,
  footer,
  empty,
  onRoomChange,
  listRef,
  stickyRows,
  rowHeight,
  ...list
}: RowListProps<Row>) => {
  const rows = useRef<FlatList<Row>>(null);
  const { height } = useWindowDimensions();
  const scrollToTop = () => rows.current?.scrollToOffset({ offset: 0, animated: false });
  useImperativeHandle(listRef, () => ({ scrollToTop, scrollToEnd: () => rows.current?.scrollToEnd() }), []);
  return (
    <FlatList
      {...list}
      // An iPhone leaves the rows, and a field in one of them, under the keyboard.
      automaticallyAdjustKeyboardInsets
      initialNumToRender={rowHeight && Math.ceil(height / rowHeight)}
      ItemSeparatorComponent={separator}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={empty}
      ListFooterComponent={footer}
      ListHeaderComponent={header}
      onContentSizeChange={(_width, content) => onRoomChange({ content })}
      onLayout={({ nativeEvent }) => onRoomChange({ visible: nativeEvent.layout.height })}
      onScroll={({ nativeEvent }) => onRoomChange({ offset: nativeEvent.contentOffset.y })}
      ref={rows}
      // The header of the list counts as the first.
      stickyHeaderIndices={stickyRows?.map((position) => position + 1)}
      windowSize={WINDOW}
    />
  );
};
