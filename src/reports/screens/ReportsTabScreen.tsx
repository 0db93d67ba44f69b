import type { ScreenProps } from '@/screen/BaseTabScreen';
import { EmptyTab } from '@/screen/EmptyTab';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';

export const ReportsTabScreen = () => <EmptyTab text="The reports on your books will be listed here." />;

ReportsTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.reports} />,
});
