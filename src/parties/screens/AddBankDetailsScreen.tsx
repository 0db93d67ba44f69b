import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { bankLookUp, ifscCodeOf } from '@/company/bankLookUp';
import { AppStrings } from '@/resources/AppStrings';
import type { FormField, ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { FormCallbacks } from '@/services/task';
import { TextField } from '@/ui/fields/TextField';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { validationRules } from '@/utils/validation';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import type { EntryParams } from '../entryParams';
import type { PartyBankAccount } from '../types';
import { type EntryScreenProps, PartyEntryScreen } from './PartyEntryScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddBankDetailsScreen: EntryParams;
  }
}

interface Props extends EntryScreenProps {
  accounts: PartyBankAccount[];
}

interface State extends ScreenState {
  accountName: FormField;
  accountNumber: FormField;
  ifscCode: FormField;
  bankName: FormField;
  branch: FormField;
}

const UNKNOWN_CODE = 'invalid ifs code';

const fieldsOf = (account?: PartyBankAccount) => ({
  accountName: { value: account?.accountName ?? '' },
  accountNumber: { value: account?.accountNumber ?? '' },
  ifscCode: { value: account?.ifscCode ?? '' },
  bankName: { value: account?.bankName ?? '' },
  branch: { value: account?.branch ?? '' },
});

class Screen extends PartyEntryScreen<Props, State> {
  private readonly account = this.entryOf(this.props.accounts);
  override state: State = { isLoading: false, ...fieldsOf(this.account) };

  private readonly filledWith = this.entry;

  private readonly accountNumber = createRef<TextField>();
  private readonly ifscCode = createRef<TextField>();
  private readonly bankName = createRef<TextField>();
  private readonly branch = createRef<TextField>();

  private readonly bank = bankLookUp(this, {
    onStart: () => this.showErrorUI('Searching ifsc code details'),
    onFailure: (_message, asked) => {
      this.showErrorUI(UNKNOWN_CODE);
      const error = { hasError: true, text: UNKNOWN_CODE, showImage: false };
      this.fillIn({ ifscCode: { value: asked.ifscCode.value, error } }, asked);
    },
  });

  override render() {
    return this.renderEntry(
      { title: AppStrings.bankDetails },
      <>
        <TextField
          {...this.field('accountName')}
          nextFocus={this.accountNumber}
          placeHolderText={AppStrings.accountName}
        />
        <TextField
          {...this.field('accountNumber')}
          keyboardType="numeric"
          nextFocus={this.ifscCode}
          placeHolderText={AppStrings.accountNumber}
          ref={this.accountNumber}
        />
        <View style={styles.row}>
          <TextField
            {...this.field('ifscCode')}
            autoCapitalize="characters"
            bgStyle={styles.half}
            nextFocus={this.bankName}
            onEndEditing={(text) => this.bank.onEndEditing(ifscCodeOf(text))}
            placeHolderText={AppStrings.ifscCode}
            ref={this.ifscCode}
          />
          <TextField
            {...this.field('bankName')}
            bgStyle={styles.half}
            nextFocus={this.branch}
            placeHolderText={AppStrings.bankName}
            ref={this.bankName}
          />
        </View>
        <TextField {...this.field('branch')} placeHolderText={AppStrings.branch} ref={this.branch} />
        <View style={styles.divider}>
          <ListSeparator />
        </View>
      </>,
    );
  }

  protected override completeLookUps() {
    return this.bank.ensureLookedUp(ifscCodeOf(this.state.ifscCode.value));
  }

  protected isComplete() {
    const { notEmpty } = validationRules;
    return this.areValid({
      accountName: notEmpty,
      accountNumber: notEmpty,
      ifscCode: notEmpty,
      bankName: notEmpty,
      branch: notEmpty,
    });
  }

  private get entry() {
    const { accountName, accountNumber, ifscCode, bankName, branch } = this.state;
    return {
      accountName: accountName.value,
      accountNumber: accountNumber.value,
      bankName: bankName.value,
      branch: branch.value,
      id: this.account?.id ?? '',
      ifscCode: ifscCodeOf(ifscCode.value),
    };
  }

  protected save(callbacks: Required<FormCallbacks>) {
    const { dispatch, partyId } = this.props;
    const { entry: data, filledWith } = this;
    const { addPartyBankDetails, updateBankDetails } = addPartyDetailsActions;
    dispatch(
      this.isNew
        ? addPartyBankDetails({ partyId, data, ...callbacks })
        : updateBankDetails({ partyId, accountId: data.id, data, filledWith, ...callbacks }),
    );
  }

  protected blankFields() {
    this.bank.lookedUpCode = '';
    return fieldsOf();
  }
}

/** Adds or edits a bank account of the party. */
export const AddBankDetailsScreen = connectScreen(({ addPartyDetailReducer: { basicData, bankDetails } }) => ({
  partyId: basicData.id ?? '',
  accounts: bankDetails.accounts,
}))(Screen);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  half: { flex: 1 },
  divider: { marginTop: 25 },
});
