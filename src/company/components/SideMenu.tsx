import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { navigationActions } from '@/app/navigation/navigationActions';
import { signOut } from '@/auth/signOut';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { IMAGE_SELECTION_OPTIONS } from '@/services/pickedFile';
import type { AppDispatch, AppState } from '@/services/state';
import { TopMessageBar } from '@/ui/feedback/TopMessageBar';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { CompanyLoginState } from '../companyLoginReducer';
import { switchCompany } from '../switchCompany';
import { type CompanyProfile, DrawerCompanyRow } from './menu/DrawerCompanyRow';
import { DrawerMenuRow } from './menu/DrawerMenuRow';
import { DrawerProfileHeader, type UserProfile } from './menu/DrawerProfileHeader';
import { useLogoUpload } from './menu/useLogoUpload';

const openCompanyProfile = (companyLogin: CompanyLoginState): CompanyProfile => ({
  id: companyLogin.selectedCompanyId,
  name: companyLogin.selectedCompanyName,
  address: companyLogin.selectedCompanyAddress,
  logoUrl: companyLogin.companiesList.find(({ id }) => id === companyLogin.selectedCompanyId)?.logoUrl ?? '',
});

/** Who is signed in, as the device remembers it; read again whenever a sign-in or a company changes the state. */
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
  /** Around the sign-in screens no company is open, even when one has been picked. */
  isSignInSide: boolean;
}

/** The content of both drawers. */
export const SideMenu = ({ isSignInSide }: SideMenuProps) => {
  const dispatch = useDispatch<AppDispatch>();
  const companyLogin = useSelector((state: AppState) => state.companyLogin);
  const isStoreOpen = useSelector((state: AppState) => state.eShop.isEnabled);
  const userProfile = useUserProfile(companyLogin);
  const messageBar = useRef<TopMessageBar>(null);
  const pictureSource = useRef<OptionActionSheet>(null);
  const { isLogoUploading, changeLogo } = useLogoUpload(messageBar);
  const { top, bottom } = useSafeAreaInsets();

  const companyProfile = openCompanyProfile(companyLogin);
  const showsCompany = !isSignInSide && companyProfile.name !== '';

  return (
    <View style={[styles.menu, { paddingTop: top, paddingBottom: bottom }]}>
      <DrawerProfileHeader
        onPress={() => dispatch(navigationActions.showUserProfileScreen(userProfile))}
        userProfile={userProfile}
      />
      {showsCompany && (
        <DrawerCompanyRow
          companyProfile={companyProfile}
          isLogoUploading={isLogoUploading}
          onLogoPress={() => pictureSource.current?.show()}
          onPress={() => dispatch(navigationActions.navigateToCompanyDetails({ ...companyProfile }))}
        />
      )}
      <ListSeparator />
      {showsCompany && (
        <>
          <DrawerMenuRow
            onPress={() => dispatch(navigationActions.showBazrioScreen())}
            SvgImage={SvgIcons.BazrioIcon}
            text={AppStrings.bazrio}
          >
            <TextLabel
              containerStyle={styles.status}
              style={{ color: isStoreOpen ? AppColors.lightGreen : AppColors.errorRed }}
              text={isStoreOpen ? 'Online' : 'Offline'}
            />
          </DrawerMenuRow>
          <DrawerMenuRow
            onPress={() => dispatch(navigationActions.showAddbankDetailScreen())}
            SvgImage={SvgIcons.BankBlack}
            text={AppStrings.bankDetails}
          />
        </>
      )}
      <DrawerMenuRow
        onPress={() => dispatch(switchCompany())}
        SvgImage={SvgIcons.CompaniesList}
        text={AppStrings.companiesList}
      />
      <DrawerMenuRow
        onPress={() => dispatch(navigationActions.showReferEarnScreen())}
        SvgImage={SvgIcons.InviteEarn}
        text={AppStrings.referEarn}
      />
      <DrawerMenuRow
        onPress={() =>
          dispatch(signOut(() => messageBar.current?.showMessageBar(ErrorTexts.somethingWentWrong, {})))
        }
        SvgImage={SvgIcons.ManUser}
        text={AppStrings.signout}
      />
      <OptionActionSheet onActionSelect={changeLogo} options={IMAGE_SELECTION_OPTIONS} ref={pictureSource} />
      <TopMessageBar ref={messageBar} />
    </View>
  );
};

const styles = StyleSheet.create({
  menu: { flex: 1, overflow: 'hidden', backgroundColor: AppColors.white },
  status: { marginLeft: 8 },
});
