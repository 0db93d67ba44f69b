import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import { socialShareHelper, tellShareFailure } from '@/screen/socialShareHelper';
import { AppButton } from '@/ui/buttons/AppButton';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { AppImages } from '@/ui/images/AppImages';
import { CommonList } from '@/ui/lists/CommonList';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { ReferredUserRow } from '../components/ReferredUserRow';
import { invitationWith } from '../invitation';
import { referralsActions } from '../referralsActions';
import type { ReferralList, ReferredUser } from '../types';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  referralList: ReferralList | null;
}

interface State extends ScreenState {
  code: string;
  failure?: string;
}

const ButtonIcon = ({ source }: { source: ImageSourcePropType }) => <Image source={source} style={styles.icon} />;

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.referEarn} />,
  });

  override state: State = { isLoading: true, code: '' };

  override componentDidMount() {
    super.componentDidMount();
    localStorageHelper.getItemFromStorage(StorageKeys.REFERRAL_CODE).then(
      (code) => this.setState({ code: code ?? '' }),
      () => undefined,
    );
    this.load();
  }

  override render() {
    const { count, referredUsers = [] } = this.props.referralList ?? {};
    const { code, isLoading, failure } = this.state;
    return (
      <View style={styles.screen}>
        <CommonList
          data={referredUsers}
          enableRefresh
          failure={failure}
          isRefreshing={isLoading}
          keyExtractor={({ phone }) => phone}
          onRefresh={this.load}
          onRetry={this.load}
          renderEmptyList={() => null}
          renderItem={this.renderUser}
          renderListHeader={() => (
            <View style={styles.top}>
              <TextLabel style={styles.heading} text="Invite other businesses" />
              <TextLabel
                style={styles.description}
                text="Send your code to shops and suppliers you know. Whoever signs in with it shows up below."
              />
              <View style={styles.codeBox}>
                <TextLabel style={styles.code} text={code.toUpperCase()} />
                <AppButton
                  bgColor={AppColors.transparent}
                  onPress={this.copy}
                  style={styles.copy}
                  title="copy"
                  titleColor={AppColors.blueGlossy}
                />
              </View>
              <View style={styles.buttons}>
                <AppButton
                  bgColor={AppColors.whatsappGreen}
                  cornerRadius={4}
                  icon={<ButtonIcon source={AppImages.WHATSAPP_ICON} />}
                  onPress={() => this.share(AppStrings.whatsapp)}
                  style={styles.button}
                  title={AppStrings.share}
                  titleColor={AppColors.white}
                />
                <AppButton
                  bgColor={AppTheme.sectionHeaderColor}
                  cornerRadius={4}
                  icon={<ButtonIcon source={AppImages.SHARE_BLACK_ICON} />}
                  onPress={() => this.share(AppStrings.all)}
                  style={styles.button}
                  title={AppStrings.moreOptions}
                  titleColor={AppColors.black}
                />
              </View>
              {count !== undefined && (
                <TextLabel style={styles.joined} text={`Users joined using your Invite Code(${count} Users)`} />
              )}
            </View>
          )}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderUser = ({ item }: { item: ReferredUser }) => <ReferredUserRow user={item} />;

  private load = () => {
    this.setState({ isLoading: true, failure: undefined });
    const onFailure = (failure: string) => {
      this.setState({ isLoading: false, failure });
      // If the list was loaded on an earlier visit, the failure is shown below it and may be out of sight. Show a
      // message too.
      if (this.props.referralList) this.showErrorUI(failure);
    };
    this.props.dispatch(referralsActions.getReferralList({ onSuccess: this.hideLoader, onFailure }));
  };

  private copy = () => {
    socialShareHelper.copyToClipboard(this.state.code);
    this.showErrorUI(AppStrings.copied);
  };

  private share(defaultType: string) {
    const sharingData = { message: invitationWith(this.state.code) };
    socialShareHelper
      .socialShareStatementVoucher({ defaultType, sharingData })
      .catch(tellShareFailure(this.showErrorUI));
  }
}

/** The user's invite code, and the users who have joined with it. */
export const ReferAndEarn = connectScreen(({ referral: { referralList } }) => ({ referralList }))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  top: { paddingHorizontal: AppTheme.edge, paddingVertical: 16 },
  heading: { fontFamily: AppTheme.appBoldFont, fontSize: 18, textAlign: 'center' },
  description: { marginTop: 8, color: AppColors.textGray, textAlign: 'center' },
  codeBox: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginVertical: 20,
    paddingLeft: 16,
    backgroundColor: AppTheme.sectionHeaderColor,
    borderRadius: 4,
  },
  code: { fontFamily: AppTheme.appMediumFont, fontSize: 18, letterSpacing: 4 },
  copy: { minWidth: 60, minHeight: 48 },
  buttons: { flexDirection: 'row', columnGap: 12 },
  button: { flex: 1, minHeight: 44 },
  icon: { width: 18, height: 18, marginRight: 8 },
  joined: { marginTop: 24, fontFamily: AppTheme.appMediumFont },
});
