import type { ScreenProps } from '@/app/screen/BaseTabScreen';
import { EmptyTab } from '@/app/screen/EmptyTab';
import { TabScreenHeader } from '@/app/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';

export const VoucherTabScreen = () => <EmptyTab text="Your sales, purchases and payments will be listed here." />;

VoucherTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.vouchers} />,
});
