import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { validationRules } from '@/utils/validation';
import type { PartyBasicData } from '../addPartyDetailReducer';
import { addPartyDetailsActions } from '../addPartyDetailsActions';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddCreditDaysScreen: { mode?: string };
  }
}

interface Props extends ScreenProps<'AddCreditDaysScreen'> {
  dispatch: AppDispatch;
  party: PartyBasicData;
}

interface State extends ScreenState {
  creditDays: FormField;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, creditDays: { value: String(this.props.party.creditDays || 0) } };

  private readonly filledWith = this.terms;

  override render() {
    return this.renderForm(
      { title: AppStrings.creditDays, action: AppStrings.save, onAction: this.save },
      <TextField
        {...this.field('creditDays')}
        keyboardType="numeric"
        onlyNumbers
        placeHolderText={AppStrings.creditDays}
      />,
    );
  }

  private get terms() {
    return { creditDays: Number(this.state.creditDays.value) };
  }

  private save = () => {
    if (!this.areValid({ creditDays: validationRules.notEmpty })) return;
    const { dispatch, party } = this.props;
    const section = { partyId: party.id ?? '', data: this.terms, filledWith: this.filledWith };
    this.send((callbacks) => dispatch(addPartyDetailsActions.updateCreditDays({ ...section, ...callbacks })), {
      success: 'Succesfully Updated',
    });
  };
}

/** Edits the number of days within which the party has to pay. */
export const AddCreditDaysScreen = connectScreen(({ addPartyDetailReducer: { basicData } }) => ({ party: basicData }))(
  Screen,
);
