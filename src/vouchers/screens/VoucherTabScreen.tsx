import type { ScreenProps } from '@/screen/BaseTabScreen';
import { EmptyTab } from '@/screen/EmptyTab';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';

export const VoucherTabScreen = () => <EmptyTab text="Your sales, purchases and payments will be listed here." />;

VoucherTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.vouchers} />,
});
