import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';

export const ListSeparator = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  line: { width: '100%', height: 1, backgroundColor: AppColors.listSeprator },
});
