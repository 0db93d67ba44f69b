import type { ComponentType, ReactElement } from 'react';
import {
  type ColorValue,
  SectionList,
  type SectionListData,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { type DetailEntry, DetailEntryRow } from './DetailEntryRow';
import { NoRowsView } from './NoRowsView';
import { refreshParts } from './refreshParts';
import { SectionHeader } from './SectionHeader';

export interface ListSection<Row> {
  title?: string;
  data: readonly Row[];
  key?: string;
}

interface CommonSectionListProps<Row, Section extends ListSection<Row>> {
  data?: readonly Section[];
  /** Without it, the rows must be `DetailEntry` records. */
  renderItemList?: (row: { item: Row; index: number; section: Section }) => ReactElement | null;
  renderSectionHeader?: (heading: { section: Section }) => ReactElement | null;
  renderEmptyList?: () => ReactElement | null;
  footerComponent?: () => ReactElement | null;
  keyExtractor?: (row: Row, position: number) => string;
  enableRefresh?: boolean;
  isRefreshing?: boolean;
  onRefresh?: () => void;
  refreshColors?: ColorValue[];
  stickySectionHeadersEnabled?: boolean;
  itemSeperator?: ComponentType;
  style?: StyleProp<ViewStyle>;
}

/** A list with sections: voucher summaries, and forms whose sections are edited on screens of their own. */
export const CommonSectionList = <Row, Section extends ListSection<Row> = ListSection<Row>>({
  data = [],
  renderItemList = ({ item }) => renderDetailEntry(item as DetailEntry),
  renderSectionHeader = ({ section: { title } }) => (title ? <SectionHeader title={title} /> : null),
  renderEmptyList = () => <NoRowsView text={AppStrings.noData} />,
  footerComponent = () => <View style={styles.footer} />,
  keyExtractor = (row, position) => String((row as { id?: unknown }).id ?? position),
  enableRefresh = false,
  isRefreshing = false,
  onRefresh,
  refreshColors,
  stickySectionHeadersEnabled = false,
  itemSeperator,
  style,
}: CommonSectionListProps<Row, Section>) => {
  const { refreshButton, refreshControl } = refreshParts(enableRefresh, { isRefreshing, onRefresh }, refreshColors);

  return (
    <SectionList<Row, Section>
      contentContainerStyle={styles.content}
      ItemSeparatorComponent={itemSeperator}
      keyExtractor={keyExtractor}
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={renderEmptyList()}
      ListFooterComponent={footerComponent()}
      ListHeaderComponent={refreshButton}
      refreshControl={refreshControl}
      renderItem={renderItemList}
      renderSectionHeader={renderSectionHeader}
      sections={data as readonly SectionListData<Row, Section>[]}
      stickySectionHeadersEnabled={stickySectionHeadersEnabled}
      style={[styles.list, style]}
    />
  );
};

const renderDetailEntry = (entry: DetailEntry) => <DetailEntryRow item={entry} title={entry.unfilled} />;

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1 },
  footer: { height: 100 },
});
