import { StyleSheet, View } from 'react-native';
import { CommonList, type CommonListProps } from '@/ui/lists/CommonList';

/** The scrolling part of a report. Its rows draw their own borders. Totals placed below it stay visible. */
export const ReportTable = <Row,>(props: Omit<CommonListProps<Row>, 'footerHeight' | 'itemSeperator'>) => (
  <View style={styles.table}>
    <CommonList {...props} footerHeight={0} itemSeperator={NoSeparator} />
  </View>
);

const NoSeparator = () => null;

const styles = StyleSheet.create({ table: { flex: 1 } });
