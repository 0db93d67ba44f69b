import type { Navigation } from '@/navigation/types';
import { AppStrings } from '@/resources/AppStrings';
import { HeaderBar } from '@/ui/headers/HeaderBar';

export interface SignInParams {
  title?: string;
  enableBackButton?: boolean;
}

export const SignInHeader = ({ navigation }: { navigation: Navigation<SignInParams> }) => (
  <HeaderBar
    enableBackButton={navigation.getParam('enableBackButton') === true}
    navigation={navigation}
    title={navigation.getParam('title') || AppStrings.pavora.toUpperCase()}
  />
);
