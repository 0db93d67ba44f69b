import { FieldLookUp } from '@/screen/FieldLookUp';
import { type FormField, lookedUpField } from '@/screen/FieldScreen';
import type { AppDispatch } from '@/services/state';
import { companiesActions } from './companiesActions';

interface BankFields {
  ifscCode: FormField;
  bankName: FormField;
  branch: FormField;
}

/** A form with the fields of a bank account, such as any `BaseScreen` that has them in its state. */
interface BankForm<State> {
  props: { dispatch: AppDispatch };
  state: Readonly<State>;
  fillIn(found: Partial<BankFields>, asked: Readonly<State>): void;
}

/** The IFSC code in capitals, however the user typed it. */
export const ifscCodeOf = (text: string): string => text.trim().toUpperCase();

interface BankLookUpCallbacks<State> {
  onStart?: () => void;
  /** `asked` is the form's state when the look-up began. */
  onFailure: (message: string, asked: Readonly<State>) => void;
}

/** Looks up the IFSC code and fills in the names of bank and branch. */
export const bankLookUp = <State extends BankFields>(
  form: BankForm<State>,
  { onStart, onFailure }: BankLookUpCallbacks<State>,
): FieldLookUp => {
  /**
   * A code whose look-up is running or has failed, with the state of the form at the first attempt. A retry uses that
   * state, so that it doesn't overwrite what the user has typed since.
   */
  let unanswered: { ifsccode: string; asked: Readonly<State> } | undefined;
  const ask = async (ifsccode: string) => {
    const asked = unanswered?.ifsccode === ifsccode ? unanswered.asked : form.state;
    unanswered = { ifsccode, asked };
    onStart?.();
    const { reply: bank } = await form.props.dispatch(
      companiesActions.getBankDetails({ ifsccode, onFailure: (message) => onFailure(message, asked) }),
    );
    if (bank && lookUp.lookedUpCode === ifsccode) {
      unanswered = undefined;
      form.fillIn({ bankName: lookedUpField(bank.bank), branch: lookedUpField(bank.branch) }, asked);
    }
    return bank !== undefined;
  };
  const isMissing = () => form.state.bankName.value === '';
  const lookUp = new FieldLookUp(ifscCodeOf(form.state.ifscCode.value), ask, { isMissing });
  return lookUp;
};
