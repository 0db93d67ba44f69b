import type { ScreenProps } from '@/screen/BaseTabScreen';
import { EmptyTab } from '@/screen/EmptyTab';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';

export const PartiesTabScreen = () => <EmptyTab text="Your customers and suppliers will be listed here." />;

PartiesTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.parties} />,
});
