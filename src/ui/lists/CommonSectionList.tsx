import type { ReactElement } from 'react';
import {
  type ColorValue,
  Image,
  SectionList,
  type SectionListData,
  type StyleProp,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { emptyListText } from '@/ui/theme/commonStyles';
import { type DetailEntry, DetailEntryRow } from './DetailEntryRow';
import { refreshParts } from './refreshParts';
import { SectionHeader } from './SectionHeader';

export interface ListSection<Row> {
  title?: string;
  data: readonly Row[];
  key?: string;
}

interface CommonSectionListProps<Row, Section extends ListSection<Row>> {
  data?: readonly Section[];
  /** Draws a row; without it the rows are `DetailEntry` records. */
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
  style?: StyleProp<ViewStyle>;
}

/** A list in sections: forms whose parts are edited on screens of their own, and voucher summaries. */
export const CommonSectionList = <Row, Section extends ListSection<Row> = ListSection<Row>>({
  data = [],
  renderItemList = ({ item }) => renderDetailEntry(item as DetailEntry),
  renderSectionHeader = ({ section: { title } }) => (title ? <SectionHeader title={title} /> : null),
  renderEmptyList = () => <NoSections />,
  footerComponent = () => <View style={styles.footer} />,
  keyExtractor = (row, position) => String((row as { id?: unknown }).id ?? position),
  enableRefresh = false,
  isRefreshing = false,
  onRefresh,
  refreshColors,
  stickySectionHeadersEnabled = false,
  style,
}: CommonSectionListProps<Row, Section>) => {
  const { refreshButton, refreshControl } = refreshParts(enableRefresh, { isRefreshing, onRefresh }, refreshColors);

  return (
    <SectionList<Row, Section>
      contentContainerStyle={styles.content}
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

const NoSections = () => {
  const { width, height } = useWindowDimensions();
  return (
    <View style={styles.empty}>
      <Image
        resizeMode="contain"
        source={AppImages.EMPTY_VOUCHERS_IMAGE}
        style={{ width: width * 0.3, height: height * 0.3 }}
      />
      <Text style={[emptyListText, styles.emptyText]}>{AppStrings.noData}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1 },
  footer: { height: 100 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  emptyText: { fontFamily: AppTheme.appRegularFont },
});
