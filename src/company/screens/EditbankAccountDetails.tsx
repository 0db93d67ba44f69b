import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import type { ValidationRule } from '@/utils/validation';
import { bankLookUp, ifscCodeOf } from '../bankLookUp';
import { companiesAccountsActions } from '../companiesAccountsActions';
import { BankAccountFields } from '../components/BankAccountFields';
import type { BankAccount } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    EditbankAccountDetails: {
      /** Absent when an account is added. */
      item?: BankAccount;
      mode: ValueOf<'ADD_BANK_DETAILS_MODE'>;
    };
  }
}

interface Props extends ScreenProps<'EditbankAccountDetails'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  accountName: FormField;
  accountNumber: FormField;
  ifscCode: FormField;
  bankName: FormField;
  branch: FormField;
}

const rule = (validation: RegExp, error: string): ValidationRule => ({ validation, error, errorWhenEmpty: error });
const required = rule(/\S/, AppStrings.requiredField);
const rules = {
  accountName: required,
  accountNumber: rule(/^\s*\d{9,18}\s*$/, 'Account number invalid!'),
  ifscCode: rule(/^\s*[A-Z]{4}0[A-Z\d]{6}\s*$/i, 'IFSC number invalid!'),
  bankName: required,
  branch: required,
};

class Screen extends BaseScreen<Props, State> {
  static navigationOptions = ({ navigation }: ScreenProps<'EditbankAccountDetails'>) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title="Add Bank Details" />,
  });

  private readonly account = this.getNavigationParam('item');
  override state: State = {
    isLoading: false,
    accountName: { value: this.account?.accountName ?? '' },
    accountNumber: { value: this.account?.accountNumber ?? '' },
    ifscCode: { value: this.account?.ifscCode ?? '' },
    bankName: { value: this.account?.bankName ?? '' },
    branch: { value: this.account?.branch ?? '' },
  };

  private readonly bank = bankLookUp(this, { onFailure: (message) => this.showErrorUI(message) });

  override render() {
    return (
      <View style={styles.screen}>
        {this.renderFields(
          <FormScrollView>
            <BankAccountFields
              field={(name) => this.field(name)}
              onIfscCode={(text) => void this.bank.ensureLookedUp(ifscCodeOf(text))}
            />
            <PrimaryButton
              containerStyle={styles.button}
              isLoading={this.state.isSending}
              onPress={this.onSaveClick}
              title={this.isNew ? 'save' : 'update'}
            />
          </FormScrollView>,
        )}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private get isNew() {
    return this.getNavigationParam('mode') === AppConstants.ADD_BANK_DETAILS_MODE.CREATE;
  }

  /** First waits for the IFSC look-up, which fills in the names of bank and branch. */
  private onSaveClick = () =>
    this.sendAfter(this.bank.ensureLookedUp(ifscCodeOf(this.state.ifscCode.value)), (isGood) => isGood && this.save());

  private save = () => {
    if (!this.areValid(rules)) return;
    const { dispatch } = this.props;
    const { accountName, accountNumber, ifscCode, bankName, branch } = this.state;
    const data = {
      accountName: accountName.value.trim(),
      accountNumber: accountNumber.value.trim(),
      ifscCode: ifscCodeOf(ifscCode.value),
      bankName: bankName.value.trim(),
      branch: branch.value.trim(),
    };
    const { addBankAccount, updateBankAccounts } = companiesAccountsActions;
    this.send(
      (callbacks) =>
        dispatch(
          this.account
            ? updateBankAccounts({ id: this.account.id, data, filledWith: this.account, ...callbacks })
            : addBankAccount({ data, ...callbacks }),
        ),
      { failure: this.isNew ? 'Unable to add bank account!' : 'Unable to update Bank Account' },
    );
  };
}

/** Adds or edits one of the company's bank accounts. */
export const EditbankAccountDetails = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  button: { alignSelf: 'center', width: '40%', marginTop: 32 },
});
