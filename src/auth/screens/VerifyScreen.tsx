import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { selectedCompanyName } from '@/company/selectedCompanyName';
import { AppStrings } from '@/resources/AppStrings';
import { AnalyticsEvents, sendTrackEvent } from '@/services/analytics';
import { reasons } from '@/services/errors';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { IllustratedForm } from '@/ui/fields/IllustratedForm';
import { TextField } from '@/ui/fields/TextField';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';
import { validationRules } from '@/utils/validation';
import { NewUserFields, type NewUserForm } from '../components/NewUserFields';
import { ResendCountdown } from '../components/ResendCountdown';
import { signInActions } from '../signInActions';

const SENT_MS = 1000;

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    VerifyScreen: { title?: string };
  }
}

interface Props extends ScreenProps<'VerifyScreen'> {
  dispatch: AppDispatch;
  phone: string;
  isNewUser: boolean;
  forgotCompanyPassword: boolean;
  companyName: string;
}

interface State extends ScreenState, NewUserForm {
  otp: FormField;
  resendText: string;
  canResend: boolean;
}

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'VerifyScreen'>) => {
    const title = navigation.getParam('title');
    return {
      header: <HeaderBar enableBackButton navigation={navigation} title={title || AppStrings.pavora.toUpperCase()} />,
    };
  };

  override state: State = {
    isLoading: false,
    otp: { value: '' },
    name: { value: '' },
    email: '',
    inviteCode: { value: '' },
    resendText: AppStrings.resend_OTP,
    canResend: false,
  };

  private otpField = createRef<TextField>();
  private countdown = new ResendCountdown((resendText, canResend) => this.setState({ resendText, canResend }));

  override componentDidMount() {
    super.componentDidMount();
    void sendTrackEvent(AnalyticsEvents.otpScreen);
    this.countdown.start();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.countdown.close();
  }

  override render() {
    const { phone, isNewUser } = this.props;
    const { otp, name, email, inviteCode, resendText, canResend, isSending } = this.state;
    return (
      <View style={styles.screen}>
        <IllustratedForm
          buttonTitle={AppStrings.verify}
          heading={`You should receive One - Time Password(OTP)\n on ${phone} with in minute.`}
          isLoading={isSending}
          onSubmit={this.onVerifyClick}
          picture={SvgIcons.passwordLogo}
        >
          {isNewUser && (
            <NewUserFields
              form={{ name, email, inviteCode }}
              nextField={this.otpField}
              onChange={(change) => this.setState((state) => ({ ...state, ...change }))}
              onSubmit={this.onVerifyClick}
            />
          )}
          <TextField
            actionButtonPress={this.onResendClick}
            actionButtonStyle={resendText === AppStrings.otpSuccessfully && styles.sent}
            actionButtonText={resendText}
            actionDisabled={!canResend}
            autoComplete="one-time-code"
            autoFocus={!isNewUser}
            error={otp.error}
            keyboardType="numeric"
            leftSideSvg={SvgIcons.lockIcon}
            onSubmitEditing={() => !isNewUser && this.onVerifyClick()}
            onTextChange={(value) => this.setState({ otp: { value } })}
            password
            placeHolderText="Enter 6 Digit OTP here"
            ref={this.otpField}
            showActionButton
            text={otp.value}
            textContentType="oneTimeCode"
          />
        </IllustratedForm>
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private onResendClick = () => {
    if (this.isBusy) return;
    const { dispatch, phone } = this.props;
    this.updateError(false, '', false, 'otp');
    this.setState({ resendText: '', canResend: false });
    this.send((callbacks) => dispatch(signInActions.signIn({ phone, ...callbacks })), {
      staysOpen: true,
      onSuccess: () => {
        this.setState({ resendText: AppStrings.otpSuccessfully });
        setTimeout(this.countdown.start, SENT_MS);
      },
      showFailure: (message) => {
        this.countdown.finish();
        this.updateError(true, message, false, 'otp');
      },
    });
  };

  private onVerifyClick = () => {
    void sendTrackEvent(AnalyticsEvents.otpVerifyBtnClick);
    const { name, otp } = validationRules;
    const isNamed = !this.props.isNewUser || this.areValid({ name });
    if (isNamed && this.areValid({ otp })) this.verify();
  };

  private verify = () => {
    const { dispatch, phone, isNewUser, forgotCompanyPassword, companyName } = this.props;
    const { otp, name, inviteCode } = this.state;
    const verification = {
      phone,
      otpToken: otp.value.trim(),
      ...(isNewUser && { name: name.value.trim(), inviteCode: inviteCode.value.trim() }),
      forgotCompanyPassword,
      ...(forgotCompanyPassword && { companyName }),
    };
    let wrongField: 'otp' | 'inviteCode' = 'otp';
    const verify = async ({ onSuccess, onFailure }: Required<Callbacks>) => {
      const { failure, reason } = await dispatch(signInActions.verifyOTP({ ...verification, onSuccess }));
      if (reason === reasons.inviteCode) wrongField = 'inviteCode';
      // The error message asks the user to request a new OTP, so enable the button for that at once.
      if (reason === reasons.tooManyTries) this.countdown.finish();
      if (failure) onFailure(failure);
    };
    this.send(verify, {
      staysOpen: true,
      showFailure: (message) => {
        this.updateError(true, message, false, wrongField);
        this.leadToError();
      },
    });
  };
}

/** Asks for the one-time password and, if the user is new, for their name. */
export const VerifyScreen = connectScreen((state) => ({
  phone: state.signIn.phone,
  isNewUser: state.signIn.isNewUser,
  forgotCompanyPassword: state.companyLogin.forgotCompanyPassword === true,
  companyName: selectedCompanyName(state),
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  sent: { color: AppTheme.primaryTextColor },
});
