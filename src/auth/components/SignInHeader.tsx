import type { Navigation } from '@/navigation/types';
import { AppStrings } from '@/resources/AppStrings';
import { HeaderBar } from '@/ui/headers/HeaderBar';

export interface SignInParams {
  title?: string;
  /** Signs in again, for a new company password or because the sign-in has ended: with the number that is known here. */
  isKnownUser?: boolean;
}

export const SignInHeader = ({ navigation }: { navigation: Navigation<SignInParams> }) => (
  <HeaderBar
    enableBackButton={navigation.getParam('isKnownUser') === true}
    navigation={navigation}
    title={navigation.getParam('title') || AppStrings.pavora.toUpperCase()}
  />
);
