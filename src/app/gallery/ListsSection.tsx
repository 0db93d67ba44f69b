import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ActionRow } from '@/ui/lists/ActionRow';
import { CommonList } from '@/ui/lists/CommonList';
import { CommonSectionList } from '@/ui/lists/CommonSectionList';
import type { DetailEntry } from '@/ui/lists/DetailEntryRow';
import { SelectAllHeader } from '@/ui/lists/SelectAllHeader';
import { TextLabel } from '@/ui/theme/TextLabel';

const PAGE = 15;
const LAST_PAGE = 3;

const rowsUpTo = (page: number) => Array.from({ length: page * PAGE }, (_, index) => ({ id: `${index + 1}` }));

/** A list whose pages take a second to load, a form in sections, and the rows of sheets and selections. */
export const ListsSection = () => {
  const [rows, setRows] = useState(() => rowsUpTo(1));
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [loadingMore, setLoadingMore] = useState(false);
  const [reports, setReports] = useState(0);
  const [selected, setSelected] = useState(0);
  const [isAddressSet, setIsAddressSet] = useState(false);

  const loadMore = () => {
    setReports((count) => count + 1);
    if (rows.length >= LAST_PAGE * PAGE) return;
    setLoadingMore(true);
    setTimeout(() => {
      setRows(rowsUpTo(rows.length / PAGE + 1));
      setLoadingMore(false);
    }, 1000);
  };
  const refresh = () => {
    setRows([]);
    setIsRefreshing(true);
    setTimeout(() => {
      setRows(rowsUpTo(1));
      setIsRefreshing(false);
    }, 1000);
  };
  const address: DetailEntry = {
    unfilled: '+ add Shipping Address',
    isDataSet: isAddressSet,
    filledView: <TextLabel text="14, Ring Road, Surat" />,
    navigateFunc: () => setIsAddressSet(!isAddressSet),
  };

  return (
    <View style={styles.section}>
      <TextLabel text={`${rows.length} rows, end reached ${reports} times`} />
      <SelectAllHeader onPress={() => setSelected((selected + 1) % 3)} selected={selected} total={2} />
      <View style={styles.list}>
        <CommonList
          data={rows}
          enableRefresh
          isRefreshing={isRefreshing}
          loadingMore={loadingMore}
          onEndReached={loadMore}
          onRefresh={refresh}
          renderItem={({ item }) => <ActionRow item={item} value={`Row ${item.id}`} />}
        />
      </View>
      <PrimaryButton onPress={() => setRows([])} title="Empty the list" />
      <View style={styles.list}>
        <CommonSectionList
          data={[{ title: 'Details', data: [address] }, { data: [{ unfilled: '+ add Bank Details' }] }]}
        />
      </View>
      <View style={styles.list}>
        <CommonSectionList />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: 12, backgroundColor: AppColors.white },
  list: { height: 320, borderWidth: 1, borderColor: AppColors.listSeprator },
});
