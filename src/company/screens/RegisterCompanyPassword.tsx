import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { FormBody } from '@/ui/fields/FormBody';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { TextField } from '@/ui/fields/TextField';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { validationRules } from '@/utils/validation';
import { registerCompanyActions } from '../registerCompanyActions';
import type { BankAccount, NewCompanyDetails } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    RegisterCompanyPassword: { companyDetails: NewCompanyDetails; bankDetails?: Omit<BankAccount, 'id'> };
  }
}

interface Props extends ScreenProps<'RegisterCompanyPassword'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  password: FormField;
  repeated: FormField;
}

const WHY_PASSWORD = 'Choose your password for this company. You need it to open the company on another phone.';

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'RegisterCompanyPassword'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.registerCompanyText} />,
  });

  protected override formTitle = AppStrings.registerCompanyText;

  override state: State = { isLoading: false, password: { value: '' }, repeated: { value: '' } };

  private readonly repeatedField = createRef<TextField>();

  override render() {
    return (
      <View style={styles.screen}>
        <FormBody isSending={this.state.isSending} style={styles.screen}>
          <FormScrollView>
            <TextLabel containerStyle={styles.why} text={WHY_PASSWORD} />
            <TextField
              {...this.field('password')}
              autoComplete="new-password"
              autoFocus
              leftSideImage={AppImages.LOCK}
              nextFocus={this.repeatedField}
              password
              placeHolderText={AppStrings.password}
              textContentType="newPassword"
            />
            <TextField
              {...this.field('repeated')}
              autoComplete="new-password"
              leftSideImage={AppImages.LOCK}
              onSubmitEditing={this.onRegisterClick}
              password
              placeHolderText={AppStrings.reEnterPassword}
              ref={this.repeatedField}
              textContentType="newPassword"
            />
            <PrimaryButton
              containerStyle={styles.button}
              isLoading={this.state.isSending}
              onPress={this.onRegisterClick}
              title={AppStrings.register}
            />
          </FormScrollView>
        </FormBody>
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private onRegisterClick = () => {
    const { password, repeated } = this.state;
    const { companyPassword } = validationRules;
    if (!this.areValid({ password: companyPassword, repeated: companyPassword })) return;
    if (password.value !== repeated.value) {
      return this.refuseField('repeated', AppStrings.passwords_not_matching);
    }
    const companyDetails = this.getNavigationParam('companyDetails');
    const registration = { companyDetails, password: password.value, skipSimilarCompanyCheck: false };
    this.send(
      (callbacks) => this.props.dispatch(registerCompanyActions.registerCompany({ ...registration, ...callbacks })),
      // This screen stays open, because the next one may ask about similar companies, and the user can come back from
      // there.
      { staysOpen: true },
    );
  };
}

/** Asks for the new company's password and registers the company. */
export const RegisterCompanyPassword = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  why: { paddingTop: 15, paddingHorizontal: AppTheme.edge },
  button: { alignSelf: 'center', width: '40%', marginTop: 36 },
});
