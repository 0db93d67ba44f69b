import { StyleSheet } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { BalanceMeaning } from '@/ui/fields/BalanceMeaning';
import { TextField } from '@/ui/fields/TextField';
import { RadioGroup } from '@/ui/selection/RadioGroup';
import { AppTheme } from '@/ui/theme/AppTheme';
import { getDisplayFormatSlash } from '@/utils/dates';
import type { PartyBasicData } from '../addPartyDetailReducer';
import { addPartyDetailsActions } from '../addPartyDetailsActions';
import { whoOwed } from '../party';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddOpeningBalanceScreen: { mode?: string };
  }
}

interface Props extends ScreenProps<'AddOpeningBalanceScreen'> {
  dispatch: AppDispatch;
  party: PartyBasicData;
}

interface State extends ScreenState {
  openingBal: FormField;
  balanceType: string;
}

const { credit, debit, openingBalance } = AppStrings;

const sides = { [credit]: credit, [debit]: debit };

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    openingBal: { value: String(this.props.party.openingBalance || 0) },
    balanceType: this.props.party.balanceType,
  };

  private readonly filledWith = this.balance;

  override render() {
    return this.renderForm(
      { title: openingBalance, action: AppStrings.save, onAction: this.save },
      <>
        <TextField
          {...this.field('openingBal')}
          // The user chooses credit or debit below, so the amount has no sign.
          accepts={(text) => !/^[+-]/.test(text)}
          currency
          keyboardType="numeric"
          placeHolderText={openingBalance}
        />
        <RadioGroup
          label="Credit or debit"
          names={sides}
          onChange={(balanceType) => this.setState({ balanceType })}
          style={styles.sides}
          value={this.state.balanceType}
        />
        <BalanceMeaning
          balance={this.state.openingBal.value}
          text={`At the start, ${whoOwed(this.props.party.name, this.state.balanceType)}`}
        />
      </>,
    );
  }

  private get balance() {
    const { openingBal, balanceType } = this.state;
    return { balance: openingBal.value, isDebit: balanceType === debit };
  }

  private save = () => {
    const { dispatch, party } = this.props;
    const data = { ...this.balance, balanceDate: getDisplayFormatSlash(new Date(), 'YYYY/MM/DD') };
    const section = { partyId: party.id ?? '', data, filledWith: this.filledWith };
    this.send((callbacks) => dispatch(addPartyDetailsActions.updateOpeningBalance({ ...section, ...callbacks })), {
      success: 'Successfully Updated',
    });
  };
}

/** Edits what the party owed the company, or the company owed it, before the first voucher. */
export const AddOpeningBalanceScreen = connectScreen(({ addPartyDetailReducer: { basicData } }) => ({
  party: basicData,
}))(Screen);

const styles = StyleSheet.create({
  sides: { gap: 30, marginTop: 20, marginLeft: AppTheme.edge },
});
