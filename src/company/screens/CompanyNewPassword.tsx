import { createRef } from 'react';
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
import { validationRules } from '@/utils/validation';
import { companyLoginActions } from '../companyLoginActions';
import { selectedCompanyName } from '../selectedCompanyName';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CompanyNewPassword: { title: string };
  }
}

interface Props extends ScreenProps<'CompanyNewPassword'> {
  dispatch: AppDispatch;
  companyId: string;
  companyName: string;
}

interface State extends ScreenState {
  password: FormField;
  repeated: FormField;
}

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'CompanyNewPassword'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={navigation.getParam('title')} />,
  });

  protected override formTitle = this.getNavigationParam('title');

  override state: State = { isLoading: false, password: { value: '' }, repeated: { value: '' } };

  private repeatedField = createRef<TextField>();

  override render() {
    const { companyName } = this.props;
    const { password, repeated, isSending } = this.state;
    return (
      <View style={styles.screen}>
        <IllustratedForm
          buttonTitle={AppStrings.login}
          heading={companyName && `Create new password for ${companyName}`}
          headingStyle={styles.heading}
          isLoading={isSending}
          onSubmit={this.onLoginClick}
          picture={SvgIcons.passwordLogo}
        >
          <TextField
            autoComplete="new-password"
            autoFocus
            error={password.error}
            leftSideSvg={SvgIcons.lockIcon}
            nextFocus={this.repeatedField}
            onTextChange={(value) => this.updateValue(value, 'password')}
            password
            placeHolderText="Enter new password"
            text={password.value}
            textContentType="newPassword"
          />
          <TextField
            autoComplete="new-password"
            error={repeated.error}
            leftSideSvg={SvgIcons.lockIcon}
            onSubmitEditing={this.onLoginClick}
            onTextChange={(value) => this.updateValue(value, 'repeated')}
            password
            placeHolderText="Re enter new password"
            ref={this.repeatedField}
            text={repeated.value}
            textContentType="newPassword"
          />
        </IllustratedForm>
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private onLoginClick = () => {
    const { password, repeated } = this.state;
    const { companyPassword } = validationRules;
    if (!this.areValid({ password: companyPassword, repeated: companyPassword })) return;
    if (password.value === repeated.value) this.save();
    else this.refuseField('repeated', AppStrings.passwords_not_matching);
  };

  private save() {
    const { dispatch, companyId } = this.props;
    const entry = { companyId, newPassword: this.state.password.value, canPopStack: false };
    this.send((callbacks) => dispatch(companyLoginActions.updateCompanyPasswordForUser({ ...entry, ...callbacks })), {
      staysOpen: true,
      showFailure: (text) => this.updateError(true, text, false, 'password'),
    });
  }
}

/** Last step after a forgotten company password: sets a new one and opens the company. */
export const CompanyNewPassword = connectScreen((state) => ({
  companyId: state.companyLogin.selectedCompanyId,
  companyName: selectedCompanyName(state),
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  heading: { color: AppColors.textGray, fontSize: 15 },
});
