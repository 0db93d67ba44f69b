import { Image, StyleSheet, View } from 'react-native';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { AppImages } from '@/ui/images/AppImages';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { signOut } from '../signOut';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    UserProfileScreen: { profile: { name: string; phone: string } };
  }
}

interface Props extends ScreenProps<'UserProfileScreen'> {
  dispatch: AppDispatch;
}

class Screen extends BaseScreen<Props> {
  static navigationOptions = ({ navigation }: ScreenProps<'UserProfileScreen'>) => ({
    header: <CommonHeader enableBackButton navigation={navigation} title={AppStrings.myProfile} />,
  });

  override render() {
    const profile = this.getNavigationParam('profile');
    return (
      <View style={styles.screen}>
        <Image accessible={false} resizeMode="contain" source={AppImages.USER_PROFILE} style={styles.photo} />
        <ProfileRow label={AppStrings.name} value={profile?.name} />
        <ProfileRow label={AppStrings.phone} value={profile?.phone} />
        <ListSeparator />
        <RoundedButton
          bgColor={AppColors.amountRed}
          containerStyle={styles.logout}
          onPress={() => this.props.dispatch(signOut(() => this.showErrorUI()))}
          title={AppStrings.logout}
          titleColor={AppColors.white}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }
}

const ProfileRow = ({ label, value }: { label: string; value?: string }) => (
  <>
    <ListSeparator />
    <View style={styles.row}>
      <TextLabel style={styles.label} text={label} />
      <TextLabel containerStyle={styles.value} style={styles.valueText} text={value} />
    </View>
  </>
);

/** Shows who is signed in, with a button to sign out. */
export const UserProfileScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  photo: { alignSelf: 'center', width: '20%', height: '20%' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 16,
  },
  label: { color: AppColors.black, fontSize: AppTheme.largeTextSize },
  value: { flexShrink: 1, marginLeft: 16 },
  valueText: { color: AppColors.themeColor, fontSize: AppTheme.extraLargeTextSize },
  logout: { alignItems: 'center', marginTop: 32 },
});
