import type { ScreenProps } from '@/screen/BaseTabScreen';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';
import { ReportsList } from '../components/ReportsList';

export const ReportsTabScreen = ({ navigation }: ScreenProps) => <ReportsList navigation={navigation} />;

ReportsTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.reports} />,
});
