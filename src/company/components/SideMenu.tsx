import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { navigationActions } from '@/navigation/navigationActions';
import { signOut } from '@/auth/signOut';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch, AppState } from '@/services/state';
import { companiesActions } from '../companiesActions';
import type { CompanyLoginState } from '../companyLoginReducer';
import { switchCompany } from '../switchCompany';
import type { CompanyProfile } from './menu/DrawerCompanyRow';
import type { UserProfile } from './menu/DrawerProfileHeader';
import { SideMenuSections } from './menu/SideMenuSections';

const NO_COMPANY: CompanyProfile = { id: '', name: '', logoUrl: '' };

/**
 * Takes name and address from the company list if possible, because they may have changed since the company was opened.
 */
const openCompanyProfile = (companyLogin: CompanyLoginState): CompanyProfile => {
  const listed = companyLogin.companiesList.find(({ id }) => id === companyLogin.selectedCompanyId);
  return {
    id: companyLogin.selectedCompanyId,
    name: listed?.name ?? companyLogin.selectedCompanyName,
    address: listed?.address ?? companyLogin.selectedCompanyAddress,
    logoUrl: listed?.logoUrl ?? '',
  };
};

/** The signed-in user, read from the device. Read again when `companyLogin` changes, as it does after a sign-in. */
const useUserProfile = (companyLogin: CompanyLoginState): UserProfile => {
  const [profile, setProfile] = useState<UserProfile>({ name: '', phone: '' });
  useEffect(() => {
    localStorageHelper.getItemsFromStorage([StorageKeys.NAME, StorageKeys.PHONE]).then(
      (stored) => setProfile({ name: stored.NAME ?? '', phone: stored.PHONE ?? '' }),
      () => undefined,
    );
  }, [companyLogin]);
  return profile;
};

interface SideMenuProps {
  /** True in the drawer of the sign-in screens, where no company is open even if one has been selected. */
  isSignInSide: boolean;
}

/** The content of the main drawer and of the one on the sign-in screens. */
export const SideMenu = ({ isSignInSide }: SideMenuProps) => {
  const dispatch = useDispatch<AppDispatch>();
  const companyLogin = useSelector((state: AppState) => state.companyLogin);
  const userProfile = useUserProfile(companyLogin);
  const companyProfile = isSignInSide ? NO_COMPANY : openCompanyProfile(companyLogin);
  return (
    <SideMenuSections
      companyProfile={companyProfile}
      navigateToCompanyDetails={() => dispatch(navigationActions.navigateToCompanyDetails({ ...companyProfile }))}
      onBankDetailsClick={() => dispatch(navigationActions.showAddbankDetailScreen())}
      onBazrioClick={() => dispatch(navigationActions.showBazrioScreen())}
      onCompanyListClik={() => dispatch(switchCompany())}
      onReferEarnClick={() => dispatch(navigationActions.showReferEarnScreen())}
      onSignoutClick={(onFailure) => dispatch(signOut(onFailure))}
      showUserProfileScreenClick={() => dispatch(navigationActions.showUserProfileScreen(userProfile))}
      uploadCompanyImage={(upload) => dispatch(companiesActions.uploadCompanyImage(upload))}
      userProfile={userProfile}
    />
  );
};
