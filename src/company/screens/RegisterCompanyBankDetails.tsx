import { StyleSheet, Text, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';
import { BankAccountFields } from '../components/BankAccountFields';
import type { BankAccount, NewCompanyDetails } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    RegisterCompanyBankDetails: { companyDetails: NewCompanyDetails; mode: ValueOf<'ADD_BANK_DETAILS_MODE'> };
  }
}

interface Props extends ScreenProps<'RegisterCompanyBankDetails'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  accountName: FormField;
  accountNumber: FormField;
  ifscCode: FormField;
  bankName: FormField;
  branch: FormField;
}

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'RegisterCompanyBankDetails'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.registerCompanyText} />,
  });

  override state: State = {
    isLoading: false,
    accountName: { value: '' },
    accountNumber: { value: '' },
    ifscCode: { value: '' },
    bankName: { value: '' },
    branch: { value: '' },
  };

  override render() {
    const isNew = this.getNavigationParam('mode') === AppConstants.ADD_BANK_DETAILS_MODE.CREATE;
    return (
      <FormScrollView>
        <SectionHeader title={AppStrings.bankDetails} />
        <BankAccountFields field={(name) => this.field(name)} />
        {isNew ? (
          <View style={styles.buttons}>
            <RoundedButton
              bgColor={AppColors.lightGreen}
              onPress={this.onNextClick}
              title={AppStrings.next}
              titleColor={AppColors.white}
            />
            <Touchable accessibilityRole="button" onPress={() => this.goOn()} style={styles.skip}>
              <Text style={styles.skipText}>Skip</Text>
            </Touchable>
          </View>
        ) : (
          <RoundedButton
            containerStyle={styles.buttons}
            onPress={() => {}}
            title={AppStrings.save}
            titleColor={AppColors.white}
          />
        )}
      </FormScrollView>
    );
  }

  private onNextClick = () => {
    const { accountName, accountNumber, ifscCode, bankName, branch } = this.state;
    this.goOn({
      accountName: accountName.value,
      accountNumber: accountNumber.value,
      ifscCode: ifscCode.value,
      bankName: bankName.value,
      branch: branch.value,
    });
  };

  private goOn(bankDetails?: Omit<BankAccount, 'id'>) {
    const companyDetails = this.getNavigationParam('companyDetails');
    this.props.dispatch(navigationActions.showNewCompanyRegisterPasswordScreen({ bankDetails, companyDetails }));
  }
}

/** Asks for the bank account of a new company. Not in use yet: accounts are added once the company is open. */
export const RegisterCompanyBankDetails = connectScreen()(Screen);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: 32 },
  skip: { position: 'absolute', right: 20, minHeight: 44, justifyContent: 'center' },
  skipText: { fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.extraLargeTextSize },
});
