import { type ComponentType, memo, type ReactElement } from 'react';
import { ActivityIndicator, FlatList, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { emptyListText } from '@/ui/theme/commonStyles';
import { EmptyList } from './EmptyList';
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
  /** Floats above the rows; the last one can be scrolled out from under it. */
  floatingButton?: ReactElement;
  itemSeperator?: ComponentType;
  footerComponent?: Draw;
  footerHeight?: number;
  /** Shows that a further page is on its way. */
  loadingMore?: boolean;
  enableRefresh?: boolean;
  isRefreshing?: boolean;
  onRefresh?: () => void;
  loadingMsg?: string;
  /** The end of the rows came near: once for each page, and not before there are rows. */
  onEndReached?: () => void;
  /** How near, in lengths of the visible part. */
  onEndReachedThreshold?: number;
  /** What the rows depend on beside `data`, ticks for example: the list is drawn anew only when a property changes. */
  extraData?: unknown;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

const NO_ROWS: readonly never[] = [];

/** How many times its visible part a list keeps drawn: each row more costs time whenever the rows change at once. */
const WINDOW = 7;

/** From the lower edge of a list to clear above its floating button. */
const BUTTON_ROOM = 120;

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
  footerHeight = floatingButton ? BUTTON_ROOM : 70,
  loadingMore = false,
  enableRefresh = false,
  isRefreshing = false,
  onRefresh,
  loadingMsg,
  onEndReached,
  onEndReachedThreshold = 1,
  extraData,
  style,
  contentContainerStyle = styles.content,
}: CommonListProps<Row>) => {
  const endReached = useEndReached(data, onEndReachedThreshold, onEndReached);

  const renderEmpty = () => {
    if (!isRefreshing && failure !== undefined) return <ListFailure message={failure} onRetry={onRetry} />;
    if (!isRefreshing && renderEmptyList) return renderEmptyList();
    if (!isRefreshing && emptyText) return <EmptyList text={emptyText} />;
    return (
      <View style={styles.empty}>
        <Text style={[emptyListText, styles.emptyText]}>
          {isRefreshing ? loadingMsg || AppStrings.pleaseWaitLoadProg : AppStrings.dataNotFound}
        </Text>
      </View>
    );
  };
  const renderFooter = () => (
    <View style={[styles.footer, { minHeight: footerHeight }]}>
      {failure !== undefined && data.length > 0 && <ListFailure message={failure} onRetry={onRetry} />}
      {loadingMore && <ActivityIndicator accessibilityLabel="Loading more" color={AppColors.themeColor} size="large" />}
    </View>
  );
  const { refreshButton, refreshControl } = refreshParts(enableRefresh, { isRefreshing, onRefresh });

  // The parts are handed over drawn: as functions they would be built anew, and lose the focus, at every change.
  const list = (
    <FlatList
      {...endReached}
      contentContainerStyle={contentContainerStyle}
      data={data}
      extraData={extraData}
      ItemSeparatorComponent={itemSeperator}
      keyExtractor={keyExtractor}
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={renderEmpty()}
      ListFooterComponent={footerComponent ? footerComponent() : renderFooter()}
      ListHeaderComponent={
        <>
          {refreshButton}
          {renderListHeader?.()}
        </>
      }
      refreshControl={refreshControl}
      renderItem={renderItem}
      style={style}
      windowSize={WINDOW}
    />
  );
  if (!floatingButton) return list;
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
