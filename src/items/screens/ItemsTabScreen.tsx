import type { ScreenProps } from '@/screen/BaseTabScreen';
import { EmptyTab } from '@/screen/EmptyTab';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';

export const ItemsTabScreen = () => <EmptyTab text="Your items will be listed here." />;

ItemsTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.items} />,
});
