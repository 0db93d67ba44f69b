import { StyleSheet, View } from 'react-native';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { IllustratedForm } from '@/ui/fields/IllustratedForm';
import { TextField } from '@/ui/fields/TextField';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { companyLoginActions } from '../companyLoginActions';
import { selectedCompanyName } from '../selectedCompanyName';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CompanyPasswordEntry: { title: string };
  }
}

interface Props extends ScreenProps<'CompanyPasswordEntry'> {
  dispatch: AppDispatch;
  companyId: string;
  companyName: string;
}

interface State extends ScreenState {
  password: FormField;
  showPassword: boolean;
  keepMe: boolean;
}

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'CompanyPasswordEntry'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={navigation.getParam('title')} />,
  });

  protected override formTitle = this.getNavigationParam('title');

  override state: State = { isLoading: false, password: { value: '' }, showPassword: false, keepMe: true };

  override render() {
    const { dispatch, companyName } = this.props;
    const { password, showPassword, keepMe, isSending } = this.state;
    return (
      <View style={styles.screen}>
        <IllustratedForm
          buttonTitle={AppStrings.login}
          heading={AppStrings.enterCompanyPassword + companyName}
          headingStyle={styles.heading}
          isLoading={isSending}
          onSubmit={this.onLoginClick}
          picture={SvgIcons.passwordLogo}
        >
          <TextField
            actionButtonPress={() => dispatch(companyLoginActions.forgotPassword({ companyName }))}
            actionButtonStyle={styles.forgot}
            actionButtonText={AppStrings.forgot_password}
            // Also while the user has the password shown.
            autoCapitalize="none"
            autoComplete="current-password"
            autoFocus
            error={password.error}
            leftSideSvg={SvgIcons.lockIcon}
            onRightSideClick={() => this.setState({ showPassword: !showPassword })}
            onSubmitEditing={this.onLoginClick}
            onTextChange={(value) => this.setState({ password: { value } })}
            password={!showPassword}
            placeHolderText={AppStrings.password}
            rightSideImage={showPassword ? AppImages.SHOW_PASSWORD : AppImages.HIDE_PASSWORD}
            rightSideLabel={showPassword ? 'Hide password' : 'Show password'}
            showActionButton
            text={password.value}
            textContentType="password"
          />
          {!password.error?.hasError && (
            <CheckBox
              checkBoxColor={keepMe ? AppColors.blueGlossy : AppColors.textGray}
              checkBoxStyle={styles.box}
              isChecked={keepMe}
              onClick={(isTicked) => this.setState({ keepMe: isTicked })}
              rightText={AppStrings.keepMeLoggedIn}
              rightTextStyle={styles.keepMeText}
              style={styles.keepMe}
            />
          )}
        </IllustratedForm>
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private onLoginClick = () => {
    const { dispatch, companyId } = this.props;
    const { keepMe } = this.state;
    const { value: password } = this.state.password;
    this.setState({ password: { value: password } });
    this.send(
      (callbacks) => dispatch(companyLoginActions.companyPasswordLogin({ companyId, password, keepMe, ...callbacks })),
      { staysOpen: true, showFailure: (text) => this.updateError(true, text, false, 'password') },
    );
  };
}

/** Asks for the password of the selected company and opens it. */
export const CompanyPasswordEntry = connectScreen((state) => ({
  companyId: state.companyLogin.selectedCompanyId,
  companyName: selectedCompanyName(state),
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  heading: { color: AppTheme.primaryTextColor },
  forgot: { marginTop: 10 },
  box: { width: 20, height: 20 },
  keepMe: { marginTop: 15, marginHorizontal: AppTheme.edge },
  keepMeText: { color: AppTheme.darkSecondaryTextColor, fontSize: AppTheme.mediumTextSize },
});
