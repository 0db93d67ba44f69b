import { StyleSheet, View } from 'react-native';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { selectedCompanyName } from '@/company/selectedCompanyName';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { AnalyticsEvents, sendTrackEvent } from '@/services/analytics';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import { IllustratedForm } from '@/ui/fields/IllustratedForm';
import { TextField } from '@/ui/fields/TextField';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { toMobileNumber } from '@/utils/mobileNumber';
import { validationRules } from '@/utils/validation';
import { SignInHeader, type SignInParams } from '../components/SignInHeader';
import { leaveSignIn } from '../leaveSignIn';
import { signInActions } from '../signInActions';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    SignInScreen: SignInParams;
  }
}

interface Props extends ScreenProps<'SignInScreen'> {
  dispatch: AppDispatch;
  companyName: string;
}

interface State extends ScreenState {
  phone: FormField;
}

const numberRule = { ...validationRules.phone, errorWhenEmpty: AppStrings.invalid_mobile_no_text };

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'SignInScreen'>) => ({
    header: <SignInHeader navigation={navigation} />,
  });

  override state: State = { isLoading: false, phone: { value: '' } };

  override componentDidMount() {
    super.componentDidMount();
    void sendTrackEvent(AnalyticsEvents.signInScreen);
  }

  override handleBackClickEvent = () => this.props.dispatch(leaveSignIn(this.props.navigation));

  private isKnown = () => this.getNavigationParam('isKnownUser') === true;

  override render() {
    const { phone, isSending } = this.state;
    return (
      <View style={styles.screen}>
        <IllustratedForm
          buttonTitle={this.isKnown() ? AppStrings.get_otp : AppStrings.sign_in}
          heading={this.isKnown() ? AppStrings.mobile_signin_header_forgot_password : AppStrings.motto_text}
          isLoading={isSending}
          onSubmit={this.onSignInClick}
          picture={SvgIcons.signInLogo}
        >
          <TextField
            autoComplete="tel-national"
            autoFocus
            error={phone.error}
            keyboardType="phone-pad"
            leftSideSvg={SvgIcons.phoneIcon}
            onSubmitEditing={this.onSignInClick}
            onTextChange={this.onPhoneChange}
            placeHolderText={AppStrings.mobileNo}
            text={phone.value}
            textContentType="telephoneNumber"
          />
        </IllustratedForm>
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private onPhoneChange = (value: string) => {
    this.setState({ phone: { value } });
  };

  private onSignInClick = () => {
    void sendTrackEvent(AnalyticsEvents.signButtonClicked);
    // Autofill may put the country code before the number.
    const phone = toMobileNumber(this.state.phone.value);
    this.setState({ phone: { value: phone } }, () => {
      if (this.areValid({ phone: numberRule })) void this.askForOtp(phone);
    });
  };

  private askForOtp = async (phone: string) => {
    const { dispatch, companyName } = this.props;
    if (this.isKnown() && !(await this.isOwnNumber(phone))) return;
    this.send(
      (callbacks) =>
        dispatch(signInActions.signIn({ phone, companyName, shouldNavigateToVerifyScreen: true, ...callbacks })),
      { staysOpen: true, showFailure: this.refuse },
    );
  };

  private async isOwnNumber(phone: string): Promise<boolean> {
    try {
      const own = await localStorageHelper.getItemFromStorage(StorageKeys.PHONE);
      if (own !== phone) this.refuse(AppStrings.enter_register_mobile_no);
      return own === phone;
    } catch {
      this.refuse(ErrorTexts.somethingWentWrong);
      return false;
    }
  }

  private refuse = (message: string) => this.updateError(true, message, false, 'phone');
}

/** Asks for the user's mobile number and sends a one-time password to it. */
export const SignInScreen = connectScreen((state) => ({
  companyName: selectedCompanyName(state),
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
