import { StyleSheet, View } from 'react-native';
import { CommonList, type CommonListProps } from '@/ui/lists/CommonList';

/** The rows of a report, which bring their own lines. What stands below the table stays in sight. */
export const ReportTable = <Row,>(props: Omit<CommonListProps<Row>, 'footerHeight' | 'itemSeperator'>) => (
  <View style={styles.table}>
    <CommonList {...props} footerHeight={0} itemSeperator={NoSeparator} />
  </View>
);

const NoSeparator = () => null;

const styles = StyleSheet.create({ table: { flex: 1 } });
