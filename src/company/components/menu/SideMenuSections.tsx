import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { IMAGE_SELECTION_OPTIONS } from '@/services/pickedFile';
import type { AppState } from '@/services/state';
import { TopMessageBar } from '@/ui/feedback/TopMessageBar';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { TextLabel } from '@/ui/theme/TextLabel';
import { type CompanyProfile, DrawerCompanyRow } from './DrawerCompanyRow';
import { DrawerMenuRow } from './DrawerMenuRow';
import { DrawerProfileHeader, type UserProfile } from './DrawerProfileHeader';
import { type UploadLogo, useLogoUpload } from './useLogoUpload';

interface SideMenuSectionsProps {
  userProfile: UserProfile;
  /** Its name is empty while no company is open. */
  companyProfile: CompanyProfile;
  navigateToCompanyDetails: () => void;
  showUserProfileScreenClick?: () => void;
  uploadCompanyImage?: UploadLogo;
  onBazrioClick?: () => void;
  onBankDetailsClick?: () => void;
  onCompanyListClik?: () => void;
  onReferEarnClick?: () => void;
  onSignoutClick?: (onFailure: () => void) => void;
}

export const SideMenuSections = ({
  userProfile,
  companyProfile,
  navigateToCompanyDetails,
  showUserProfileScreenClick = () => {},
  uploadCompanyImage = () => {},
  onBazrioClick,
  onBankDetailsClick,
  onCompanyListClik,
  onReferEarnClick,
  onSignoutClick,
}: SideMenuSectionsProps) => {
  const isStoreOpen = useSelector((state: AppState) => state.eShop.isEnabled);
  const messageBar = useRef<TopMessageBar>(null);
  const pictureSource = useRef<OptionActionSheet>(null);
  const { isLogoUploading, changeLogo } = useLogoUpload(messageBar, uploadCompanyImage);
  const { top, bottom } = useSafeAreaInsets();
  const isCompanyOpen = companyProfile.name !== '';

  return (
    <View style={[styles.menu, { paddingTop: top, paddingBottom: bottom }]}>
      <DrawerProfileHeader onPress={showUserProfileScreenClick} userProfile={userProfile} />
      {isCompanyOpen && (
        <DrawerCompanyRow
          companyProfile={companyProfile}
          isLogoUploading={isLogoUploading}
          onLogoPress={() => pictureSource.current?.show()}
          onPress={navigateToCompanyDetails}
        />
      )}
      <ListSeparator />
      {isCompanyOpen && (
        <>
          <DrawerMenuRow onPress={onBazrioClick} SvgImage={SvgIcons.BazrioIcon} text={AppStrings.bazrio}>
            {isStoreOpen !== undefined && (
              <TextLabel
                containerStyle={styles.status}
                style={{ color: isStoreOpen ? AppColors.lightGreen : AppColors.errorRed }}
                text={isStoreOpen ? 'Online' : 'Offline'}
              />
            )}
          </DrawerMenuRow>
          <DrawerMenuRow onPress={onBankDetailsClick} SvgImage={SvgIcons.BankBlack} text={AppStrings.bankDetails} />
        </>
      )}
      <DrawerMenuRow onPress={onCompanyListClik} SvgImage={SvgIcons.CompaniesList} text={AppStrings.companiesList} />
      <DrawerMenuRow onPress={onReferEarnClick} SvgImage={SvgIcons.InviteEarn} text={AppStrings.referEarn} />
      <DrawerMenuRow
        onPress={() => onSignoutClick?.(() => messageBar.current?.showMessageBar(ErrorTexts.somethingWentWrong))}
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
