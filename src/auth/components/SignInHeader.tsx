import type { Navigation } from '@/navigation/types';
import { AppStrings } from '@/resources/AppStrings';
import { HeaderBar } from '@/ui/headers/HeaderBar';

export interface SignInParams {
  title?: string;
  /**
   * True if the user has to sign in again with the same number: to reset a company password, or because the session has
   * expired.
   */
  isKnownUser?: boolean;
}

export const SignInHeader = ({ navigation }: { navigation: Navigation<SignInParams> }) => (
  <HeaderBar
    enableBackButton={navigation.getParam('isKnownUser') === true}
    navigation={navigation}
    title={navigation.getParam('title') || AppStrings.pavora.toUpperCase()}
  />
);
