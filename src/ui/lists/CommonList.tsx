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
  /** Shown below a picture when the list is empty. */
  emptyText?: string;
  /** Why rows could not be loaded. Shown below the loaded rows, or in place of the text for an empty list. */
  failure?: string;
  onRetry?: () => void;
  /**
   * Floats over the rows. The user can scroll the last row clear of it. To hide the button, pass null: with undefined
   * the list would be remounted and jump to its top.
   */
  floatingButton?: ReactElement | null;
  itemSeperator?: ComponentType;
  footerComponent?: Draw;
  footerHeight?: number;
  /** Shows a spinner below the rows while the next page loads. */
  loadingMore?: boolean;
  enableRefresh?: boolean;
  isRefreshing?: boolean;
  onRefresh?: () => void;
  loadingMsg?: string;
  /** Rendered instead of `loadingMsg`. */
  renderLoading?: Draw;
  /** Called when the user comes near the end of the rows, once per page and never for an empty list. */
  onEndReached?: () => void;
  /** How close to the end `onEndReached` is called, as a multiple of the list's visible height. */
  onEndReachedThreshold?: number;
  /** Whether a row is the header of a section. Headers stay at the top while their section scrolls by. */
  isSectionHead?: (row: Row) => boolean;
  /** Approximate height of a row. If given, the first rows show sooner. */
  rowHeight?: number;
  /**
   * Anything besides `data` that the rows show, such as which ones are ticked. The list renders again only if a prop
   * changes.
   */
  extraData?: unknown;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  listRef?: Ref<RowListHandle>;
}

const NO_ROWS: readonly never[] = [];

const FOOTER_HEIGHT = 70;
/**
 * Space for the floating button: its height with a gap above it, and its largest distance from the lower edge, as a
 * fraction of the window's height.
 */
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
  const onScrollMetrics = useEndReached(data, onEndReachedThreshold, onEndReached);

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

  // Passed as elements, because a new function at each render would remount these parts, and a field in them would lose
  // the focus.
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
      onScrollMetrics={onScrollMetrics}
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
