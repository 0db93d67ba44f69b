import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { CommonList } from '@/ui/lists/CommonList';
import { TaxAnalysisRowView, TaxColumns } from '../components/TaxAnalysisRowView';
import type { TaxAnalysisRow } from '../model/calculation/types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    TaxAnalysisScreen: { taxAnalysisData: TaxAnalysisRow[] };
  }
}

/** Shows line by line how the tax of a voucher was calculated. */
export const TaxAnalysisScreen = ({ navigation }: ScreenProps<'TaxAnalysisScreen'>) => (
  <View style={styles.screen}>
    <CommonHeader enableBackButton navigation={navigation} title={AppStrings.taxAnalysis} />
    <View style={styles.titles}>
      <TaxColumns name="Particulars" price="Price" tax="Tax Amount" />
    </View>
    <CommonList
      data={navigation.getParam('taxAnalysisData')}
      keyExtractor={({ index }) => String(index)}
      renderEmptyList={() => null}
      renderItem={({ item }) => <TaxAnalysisRowView row={item} />}
    />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  titles: { backgroundColor: AppColors.lightGrayBackground },
});
