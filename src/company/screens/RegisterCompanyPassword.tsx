import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { TextField } from '@/ui/fields/TextField';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { AppImages } from '@/ui/images/AppImages';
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

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'RegisterCompanyPassword'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.registerCompanyText} />,
  });

  override state: State = { isLoading: false, password: { value: '' }, repeated: { value: '' } };

  private readonly repeatedField = createRef<TextField>();

  override render() {
    return (
      <View style={styles.screen}>
        <FormScrollView>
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
            isLoading={this.state.isLoading}
            onPress={this.onRegisterClick}
            title={AppStrings.register}
          />
        </FormScrollView>
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private onRegisterClick = () => {
    const { password, repeated, isLoading } = this.state;
    const { companyPassword } = validationRules;
    if (isLoading || !this.areValid({ password: companyPassword, repeated: companyPassword })) return;
    if (password.value !== repeated.value) {
      this.updateError(true, AppStrings.passwords_not_matching, false, 'repeated');
      return;
    }
    this.showLoader();
    this.props.dispatch(
      registerCompanyActions.registerCompany({
        companyDetails: this.getNavigationParam('companyDetails'),
        password: password.value,
        skipSimilarCompanyCheck: false,
        onSuccess: this.hideLoader,
        onFailure: (message) => this.showErrorUI(message, { onShow: this.hideLoader }),
      }),
    );
  };
}

/** Takes the password of the new company and registers it. */
export const RegisterCompanyPassword = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  button: { alignSelf: 'center', width: '40%', marginTop: 36 },
});
