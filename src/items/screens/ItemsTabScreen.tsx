import type { ScreenProps } from '@/app/screen/BaseTabScreen';
import { EmptyTab } from '@/app/screen/EmptyTab';
import { TabScreenHeader } from '@/app/screen/TabScreenHeader';
import { AppStrings } from '@/resources/AppStrings';

export const ItemsTabScreen = () => <EmptyTab text="Your items will be listed here." />;

ItemsTabScreen.navigationOptions = ({ navigation }: ScreenProps) => ({
  header: <TabScreenHeader navigation={navigation} title={AppStrings.items} />,
});
