import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { CommonList } from '@/ui/lists/CommonList';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import { AppliedDiscountRow } from '../components/AppliedDiscountRow';
import { summaryTexts } from '../components/summaryTexts';
import type { ExclusiveDiscountSummary } from '../model/calculation/types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AppliedExclusiveDiscountDetailsScreen: { discountSummary: ExclusiveDiscountSummary };
  }
}

/** Lists the agreed discounts that the party gets on a voucher, by item group. */
export const AppliedExclusiveDiscountDetailsScreen = ({
  navigation,
}: ScreenProps<'AppliedExclusiveDiscountDetailsScreen'>) => {
  const { summary, totalDiscountAmount } = navigation.getParam('discountSummary');
  return (
    <View style={styles.screen}>
      <CommonHeader enableBackButton navigation={navigation} title={AppStrings.navItemGroupDiscount} />
      <CommonList
        data={summary}
        footerComponent={() => (
          <>
            <ListSeparator />
            <Text style={[summaryTexts.normal, styles.total]}>
              {`Total Savings \t Rs. ${convertToCurrency(roundOff(totalDiscountAmount))}`}
            </Text>
          </>
        )}
        keyExtractor={({ itemGroupId }) => itemGroupId}
        renderEmptyList={() => null}
        renderItem={({ item }) => <AppliedDiscountRow data={item} />}
        renderListHeader={() => <SectionHeader title={AppStrings.itemGroupDetails.toUpperCase()} />}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  total: { paddingHorizontal: AppTheme.edge, paddingVertical: 15, textAlign: 'right' },
});
