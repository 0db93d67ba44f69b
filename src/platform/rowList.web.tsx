import {
  type ComponentType,
  createContext,
  type CSSProperties,
  memo,
  startTransition,
  useCallback,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { type CustomItemComponentProps, Virtualizer, type VirtualizerHandle } from 'virtua';
import { AppColors } from '@/resources/AppColors';
import type { RowListProps } from './rowListTypes';

/**
 * In pixels. Rows this far above and below the visible part are rendered too, so that an ordinary flick never shows a
 * gap.
 */
const AHEAD = 600;
/** The rows outside the visible part are rendered this much later, because the user is waiting for the visible ones. */
const AHEAD_AFTER_MS = 60;

/**
 * A list of any length: only the rows near the visible ones are rendered. A slow device cannot render as fast as the
 * browser scrolls, so rows that are not ready yet appear as outlines in the background, which need no rendering.
 */
export const RowList = <Row,>({
  data,
  renderItem,
  keyExtractor,
  rowHeight,
  separator,
  header,
  footer,
  empty,
  extraData,
  onScrollMetrics,
  style,
  contentContainerStyle,
  listRef,
  stickyRows,
}: RowListProps<Row>) => {
  const scroller = useRef<HTMLElement | null>(null);
  const keepScroller = useCallback((view: ScrollView | null) => {
    const element = view?.getScrollableNode() as HTMLElement | undefined;
    // React Native has replaced the element's `scrollTo` with its own, which takes other arguments. The virtualizer
    // needs the browser's: otherwise the list jumps to its top whenever the position is corrected.
    if (element) element.scrollTo = HTMLElement.prototype.scrollTo;
    scroller.current = element ?? null;
  }, []);
  const scrollToEnd = () => scroller.current?.scrollBy({ top: scroller.current.scrollHeight, behavior: 'smooth' });
  const scrollToTop = () => scroller.current?.scrollTo({ top: 0 });
  useImperativeHandle(listRef, () => ({ scrollToTop, scrollToEnd }), []);
  const rows = useRef<VirtualizerHandle>(null);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [ahead, setAhead] = useState(0);
  const hasRows = data.length > 0;
  useEffect(() => {
    if (!hasRows) return;
    const visible = setTimeout(() => startTransition(() => setAhead(AHEAD)), AHEAD_AFTER_MS);
    return () => {
      clearTimeout(visible);
      setAhead(0);
    };
  }, [hasRows]);

  const [stuckRow, setStuckRow] = useState(-1);
  // The rows may have changed since the last scroll event.
  const stuck = stickyRows?.includes(stuckRow) ? stuckRow : -1;
  const onScroll = (offset: number) => {
    reportScrollMetrics();
    if (!stickyRows) return;
    const first = offset > headerHeight ? (rows.current?.findItemIndex(offset) ?? -1) : -1;
    setStuckRow(stickyRows.findLast((position) => position <= first) ?? -1);
  };

  const reportScrollMetrics = () => {
    if (!rows.current) return;
    const { scrollSize, viewportSize, scrollOffset } = rows.current;
    onScrollMetrics({ content: scrollSize, visible: viewportSize, offset: scrollOffset });
  };
  useEffect(reportScrollMetrics);

  const height = useRef(0);
  /** Keeps the focused field in view when the keyboard makes the list shorter. */
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const field = document.activeElement;
    if (layout.height < height.current && scroller.current?.contains(field))
      field?.scrollIntoView({ block: 'nearest' });
    height.current = layout.height;
  };

  return (
    <ScrollView
      contentContainerStyle={contentContainerStyle}
      onLayout={onLayout}
      ref={keepScroller}
      style={[styles.list, hasRows && outlines, style]}
    >
      <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)} style={styles.opaque}>
        {header}
      </View>
      {!hasRows ? (
        empty
      ) : (
        <StuckRow value={stuck}>
          <Virtualizer
            bufferSize={ahead}
            data={data}
            itemSize={rowHeight}
            item={Place}
            keepMounted={stuck < 0 ? undefined : [stuck]}
            onResize={reportScrollMetrics}
            onScroll={onScroll}
            ref={rows}
            scrollRef={scroller}
            startMargin={headerHeight}
          >
            {(item, index) => (
              <Cell
                extraData={extraData}
                index={index}
                item={item}
                key={keyExtractor(item, index)}
                renderItem={renderItem}
                Separator={separator}
              />
            )}
          </Virtualizer>
        </StuckRow>
      )}
      <View style={[styles.opaque, hasRows && styles.rest]}>{footer}</View>
    </ScrollView>
  );
};

/** The position of the row that currently sticks to the top. */
const StuckRow = createContext(-1);

const Place = ({ style, index, ref, children }: CustomItemComponentProps) => (
  <div ref={ref} style={{ ...style, ...place, ...(useContext(StuckRow) === index && atTop) }}>
    {children}
  </div>
);

const place: CSSProperties = { display: 'flex', flexDirection: 'column', backgroundColor: AppColors.white };

const atTop: CSSProperties = { position: 'sticky', top: 0, zIndex: 1 };

interface CellProps<Row> extends Pick<RowListProps<Row>, 'renderItem' | 'extraData'> {
  item: Row;
  index: number;
  Separator: ComponentType;
}

const AnyCell = <Row,>({ item, index, renderItem, Separator }: CellProps<Row>) => (
  <>
    {index > 0 && <Separator />}
    {renderItem({ item, index })}
  </>
);

/** Memoised, so that scrolling renders only new rows. */
const Cell = memo(AnyCell) as typeof AnyCell;

const bar = (from: number, to: number) =>
  `linear-gradient(transparent ${from}px, #F0F0F0 ${from}px ${to}px, transparent ${to}px)`;

/**
 * Grey bars in the shape of rows, drawn behind the list. They do not scroll, because a scrolling background would
 * appear as late as the rows.
 */
const outlines: object = {
  backgroundImage: `${bar(18, 30)}, ${bar(40, 50)}, ${bar(72, 73)}`,
  backgroundPosition: '16px 0, 16px 0, 0 0',
  backgroundRepeat: 'repeat-y',
  backgroundSize: '55% 73px, 35% 73px, 100% 73px',
};

/** Otherwise the browser keeps the footer in view when the next page is inserted above it. */
const unanchored: object = { overflowAnchor: 'none' };

const styles = StyleSheet.create({
  list: unanchored,
  opaque: { backgroundColor: AppColors.white },
  rest: { flexGrow: 1 },
});
