import { type ComponentType, memo, type ReactElement } from 'react';
import { ActivityIndicator, FlatList, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { emptyListText } from '@/ui/theme/commonStyles';
import { ListSeparator } from './ListSeparator';
import { refreshParts } from './refreshParts';
import { rowKey } from './rowKey';
import { useEndReached } from './useEndReached';

type Draw = () => ReactElement | null;

interface CommonListProps<Row> {
  data?: readonly Row[];
  renderItem?: (row: { item: Row; index: number }) => ReactElement | null;
  keyExtractor?: (row: Row, position: number) => string;
  renderListHeader?: Draw;
  renderEmptyList?: Draw;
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

const List = <Row,>({
  data = NO_ROWS,
  renderItem = () => null,
  keyExtractor = rowKey,
  renderListHeader,
  renderEmptyList,
  itemSeperator = ListSeparator,
  footerComponent,
  footerHeight = 70,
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
    if (!isRefreshing && renderEmptyList) return renderEmptyList();
    return (
      <View style={styles.empty}>
        <Text style={[emptyListText, styles.emptyText]}>
          {isRefreshing ? loadingMsg || AppStrings.pleaseWaitLoadProg : AppStrings.dataNotFound}
        </Text>
      </View>
    );
  };
  const renderFooter = () => (
    <View style={[styles.footer, { height: footerHeight }]}>
      {loadingMore && <ActivityIndicator accessibilityLabel="Loading more" color={AppColors.themeColor} size="large" />}
    </View>
  );
  const { refreshButton, refreshControl } = refreshParts(enableRefresh, { isRefreshing, onRefresh });

  // The parts are handed over drawn: as functions they would be built anew, and lose the focus, at every change.
  return (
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
    />
  );
};

/** The vertical list of nearly every list screen. */
export const CommonList = memo(List) as typeof List;

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  empty: { flex: 1, minHeight: 100, alignItems: 'center', justifyContent: 'center' },
  emptyText: { fontFamily: AppTheme.appRegularFont },
  footer: { width: '100%', alignItems: 'center', justifyContent: 'center' },
});
