import type { ScreenProps } from '@/app/screen/BaseTabScreen';
import { EmptyTab } from '@/app/screen/EmptyTab';
import { TabScreenHeader } from '@/app/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';

export const PartiesTabScreen = () => <EmptyTab text="Your customers and suppliers will be listed here." />;

PartiesTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.parties} />,
});
