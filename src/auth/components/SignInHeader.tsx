import { useDispatch } from 'react-redux';
import type { Navigation } from '@/navigation/types';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { leaveSignIn } from '../leaveSignIn';

export interface SignInParams {
  title?: string;
  enableBackButton?: boolean;
}

export const SignInHeader = ({ navigation }: { navigation: Navigation<SignInParams> }) => {
  const dispatch = useDispatch<AppDispatch>();
  return (
    <HeaderBar
      backAction={() => dispatch(leaveSignIn(navigation))}
      enableBackButton={navigation.getParam('enableBackButton') === true}
      navigation={navigation}
      title={navigation.getParam('title') || AppStrings.pavora.toUpperCase()}
    />
  );
};
