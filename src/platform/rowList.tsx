import { useImperativeHandle, useRef } from 'react';
import { FlatList, Keyboard, type LayoutChangeEvent, useWindowDimensions, type View } from 'react-native';
import { focusedInput } from './keyboard';
import type { RowListProps } from './rowListTypes';

/** How much is rendered, as a multiple of the visible height. Each further row costs time when all rows change. */
const WINDOW = 7;

/** A list of any length: only the rows near the visible ones are rendered. */
export const RowList = <Row,>({
  separator,
  header,
  footer,
  empty,
  onScrollMetrics,
  listRef,
  stickyRows,
  rowHeight,
  ...list
}: RowListProps<Row>) => {
  const rows = useRef<FlatList<Row>>(null);
  const { height } = useWindowDimensions();
  const scrollToTop = () => rows.current?.scrollToOffset({ offset: 0, animated: false });
  useImperativeHandle(listRef, () => ({ scrollToTop, scrollToEnd: () => rows.current?.scrollToEnd() }), []);

  const visible = useRef(0);
  const isTyping = useRef(false);
  /** Scrolls the focused field into view when the keyboard shortens the list. Only Android does so by itself. */
  const showField = () => {
    const list = rows.current?.getNativeScrollRef() as View | undefined;
    const field = focusedInput();
    if (!list || !field) return;
    const hidden = field.getBoundingClientRect().bottom - list.getBoundingClientRect().bottom;
    if (hidden > 0) rows.current?.scrollToOffset({ offset: list.scrollTop + hidden });
  };
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const isShorter = layout.height < visible.current;
    visible.current = layout.height;
    onScrollMetrics({ visible: layout.height });
    if (isShorter && isTyping.current) showField();
  };
  return (
    <FlatList
      {...list}
      initialNumToRender={rowHeight && Math.ceil(height / rowHeight)}
      ItemSeparatorComponent={separator}
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={empty}
      ListFooterComponent={footer}
      ListHeaderComponent={header}
      onContentSizeChange={(_width, content) => onScrollMetrics({ content })}
      onBlur={() => {
        isTyping.current = false;
      }}
      onFocus={() => {
        isTyping.current = true;
      }}
      onLayout={onLayout}
      onScroll={({ nativeEvent }) => onScrollMetrics({ offset: nativeEvent.contentOffset.y })}
      // Scrolling closes the keyboard, to show more search results, unless the user is typing in the rows.
      onScrollBeginDrag={() => isTyping.current || Keyboard.dismiss()}
      ref={rows}
      // The list counts its header as the first row.
      stickyHeaderIndices={stickyRows?.map((position) => position + 1)}
      windowSize={WINDOW}
    />
  );
};
