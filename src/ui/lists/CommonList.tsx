import { type ComponentType, memo, type ReactElement, type Ref } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { RowList } from '@/platform/rowList';
import type { RowListHandle } from '@/platform/rowListTypes';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { emptyListText } from '@/ui/theme/commonStyles';
import { NoRowsView } from './NoRowsView';
import { ListFailure } from './ListFailure';
import { ListSeparator } from './ListSeparator';
import { refreshParts } from './refreshParts';
import { rowKey } from './rowKey';
import { useEndReached } from './useEndReached';

type Draw = () => ReactElement | null;

export interface CommonListProps<Row> {
  data?: readonly Row[];
  renderItem?: (row: { item: Row; index: number }) => ReactElement | null;
  keyExtractor?: (row: Row, position: number) => string;
  renderListHeader?: Draw;
  renderEmptyList?: Draw;
  /** What an empty list says, under a picture. */
  emptyText?: string;
  /** Why rows are missing. It stands in their place: below the others, or where the list would call itself empty. */
  failure?: string;
  onRetry?: () => void;
  /**
   * Floats above the rows; the last one can be scrolled out from under it. Null while it is away: without this place for
   * it the list would be built anew, and the user be back at its top.
   */
  floatingButton?: ReactElement | null;
  itemSeperator?: ComponentType;
  footerComponent?: Draw;
  footerHeight?: number;
  /** Shows that a further page is on its way. */
  loadingMore?: boolean;
  enableRefresh?: boolean;
  isRefreshing?: boolean;
  onRefresh?: () => void;
  loadingMsg?: string;
  /** Drawn in the place of this text. */
  renderLoading?: Draw;
  /** The end of the rows came near: once for each page, and not before there are rows. */
  onEndReached?: () => void;
  /** How near, in lengths of the visible part. */
  onEndReachedThreshold?: number;
  /** Tells the heads of sections from other rows: they stay at the top while their section scrolls by. */
  isSectionHead?: (row: Row) => boolean;
  /** About how high a row is. With it the first rows show sooner. */
  rowHeight?: number;
  /** What the rows depend on beside `data`, ticks for example: the list is drawn anew only when a property changes. */
  extraData?: unknown;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  listRef?: Ref<RowListHandle>;
}

const NO_ROWS: readonly never[] = [];

const FOOTER_HEIGHT = 70;
/** The height of a floating button with a gap above it, and how far from the lower edge it stands at the most. */
const BUTTON = { height: 70, offset: 0.08 };

const List = <Row,>({
  data = NO_ROWS,
  renderItem = () => null,
  keyExtractor = rowKey,
  renderListHeader,
  renderEmptyList,
  emptyText,
  failure,
  onRetry,
  floatingButton,
  itemSeperator = ListSeparator,
  footerComponent,
  footerHeight,
  loadingMore = false,
  enableRefresh = false,
  isRefreshing = false,
  onRefresh,
  loadingMsg,
  renderLoading,
  onEndReached,
  onEndReachedThreshold = 1,
  isSectionHead,
  rowHeight,
  extraData,
  style,
  contentContainerStyle = styles.content,
  listRef,
}: CommonListProps<Row>) => {
  const onRoomChange = useEndReached(data, onEndReachedThreshold, onEndReached);

  const renderEmpty = () => {
    if (isRefreshing && renderLoading) return renderLoading();
    if (!isRefreshing && failure !== undefined) return <ListFailure message={failure} onRetry={onRetry} />;
    if (!isRefreshing && renderEmptyList) return renderEmptyList();
    if (!isRefreshing && emptyText) return <NoRowsView text={emptyText} />;
    return (
      <View style={styles.empty}>
        <Text style={[emptyListText, styles.emptyText]}>
          {isRefreshing ? loadingMsg || AppStrings.pleaseWaitLoadProg : AppStrings.dataNotFound}
        </Text>
      </View>
    );
  };
  const { height } = useWindowDimensions();
  const minHeight =
    footerHeight ?? (floatingButton === undefined ? FOOTER_HEIGHT : BUTTON.height + BUTTON.offset * height);
  const renderFooter = () =>
    data.length === 0 ? null : (
      <View style={[styles.footer, { minHeight }]}>
        {failure !== undefined && <ListFailure message={failure} onRetry={onRetry} />}
        {loadingMore && (
          <ActivityIndicator accessibilityLabel="Loading more" color={AppColors.themeColor} size="large" />
        )}
      </View>
    );
  const { refreshButton, refreshControl } = refreshParts(enableRefresh, { isRefreshing, onRefresh });

  // The parts are handed over drawn: as functions they would be built anew, and lose the focus, at every change.
  const list = (
    <RowList
      contentContainerStyle={contentContainerStyle}
      data={data}
      empty={renderEmpty()}
      extraData={extraData}
      footer={footerComponent ? footerComponent() : renderFooter()}
      header={
        <>
          {refreshButton}
          {renderListHeader?.()}
        </>
      }
      keyExtractor={keyExtractor}
      listRef={listRef}
      onRoomChange={onRoomChange}
      refreshControl={refreshControl}
      renderItem={renderItem}
      rowHeight={rowHeight}
      separator={itemSeperator}
      stickyRows={isSectionHead && data.flatMap((row, position) => (isSectionHead(row) ? position : []))}
      style={style}
    />
  );
  if (floatingButton === undefined) return list;
  return (
    <View style={styles.frame}>
      {list}
      {floatingButton}
    </View>
  );
};

/** The vertical list of nearly every list screen. */
export const CommonList = memo(List) as typeof List;

const styles = StyleSheet.create({
  frame: { flex: 1 },
  content: { flexGrow: 1 },
  empty: { flex: 1, minHeight: 100, alignItems: 'center', justifyContent: 'center' },
  emptyText: { fontFamily: AppTheme.appRegularFont },
  footer: { width: '100%', alignItems: 'center', justifyContent: 'center' },
});
