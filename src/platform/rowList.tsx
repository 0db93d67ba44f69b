import { useImperativeHandle, useRef } from 'react';
import { FlatList, Keyboard, type LayoutChangeEvent, useWindowDimensions, type View } from 'react-native';
import { focusedInput } from './keyboard';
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

  const seen = useRef({ top: 0, height: 0 });
  const isTyping = useRef(false);
  /** When the keyboard has made the list shorter. Only Android does so by itself. */
  const showField = () =>
    focusedInput()?.measureInWindow((_x, fieldTop, _width, fieldHeight) =>
      (rows.current?.getNativeScrollRef() as View | null)?.measureInWindow((_listX, listTop) => {
        const hidden = fieldTop + fieldHeight - listTop - seen.current.height;
        if (hidden > 0) rows.current?.scrollToOffset({ offset: seen.current.top + hidden });
      }),
    );
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const isShorter = layout.height < seen.current.height;
    seen.current.height = layout.height;
    onRoomChange({ visible: layout.height });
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
      onContentSizeChange={(_width, content) => onRoomChange({ content })}
      onBlur={() => {
        isTyping.current = false;
      }}
      onFocus={() => {
        isTyping.current = true;
      }}
      onLayout={onLayout}
      onScroll={({ nativeEvent }) => {
        seen.current.top = nativeEvent.contentOffset.y;
        onRoomChange({ offset: nativeEvent.contentOffset.y });
      }}
      // Whoever scrolls what a search has found wants to see more of it. In a row one types on in the next one.
      onScrollBeginDrag={() => isTyping.current || Keyboard.dismiss()}
      ref={rows}
      // The header of the list counts as the first.
      stickyHeaderIndices={stickyRows?.map((position) => position + 1)}
      windowSize={WINDOW}
    />
  );
};
