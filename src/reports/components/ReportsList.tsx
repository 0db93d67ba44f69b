import { StyleSheet, View } from 'react-native';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { CommonSectionList } from '@/ui/lists/CommonSectionList';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { type ReportCatalogueEntry, sectionedAvailableReports } from '../reportCatalogue';

/** Lists all reports by section. A tap opens a report. */
export const ReportsList = ({ navigation }: { navigation: Pick<Navigation, 'navigate'> }) => (
  <CommonSectionList
    data={sectionedAvailableReports}
    footerComponent={ListSeparator}
    renderItemList={({ item }: { item: ReportCatalogueEntry }) => (
      <ReportListRow onPress={() => navigation.navigate(item.navigate, { title: item.name })} report={item} />
    )}
    style={styles.list}
  />
);

const ReportListRow = ({ report, onPress }: { report: ReportCatalogueEntry; onPress: () => void }) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <View style={styles.icon}>
      <SvgIcon fillColor={AppTheme.reportIconColor} source={report.svg} />
    </View>
    <TextLabel containerStyle={styles.name} style={styles.nameText} text={report.name} />
  </Touchable>
);

const styles = StyleSheet.create({
  list: { backgroundColor: AppColors.white },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 60 },
  icon: { width: '20%', alignItems: 'center' },
  name: { flex: 1, paddingRight: 15 },
  nameText: { fontSize: AppTheme.tabTitleTextSize },
});
