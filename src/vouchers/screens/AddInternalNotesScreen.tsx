import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { internalNotesAsText } from '../model/drafts/internalNotes';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { VoucherTypeKey } from '../model/voucherConfigurator';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddInternalNotesScreen: {
      notes?: string | string[];
      voucherType?: VoucherTypeKey;
      /** If set, receives the text. The draft of `voucherType` then stays unchanged. */
      onSave?: (saved: { notes: string }) => void;
    };
  }
}

interface Props extends ScreenProps<'AddInternalNotesScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  notes: FormField;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = {
    isLoading: false,
    notes: { value: internalNotesAsText(this.getNavigationParam('notes')) },
  };

  override render() {
    return this.renderForm(
      { title: AppStrings.navAddInternalNotes, action: AppStrings.save, onAction: this.save },
      <TextField {...this.field('notes')} placeHolderText={AppStrings.addInternalNotes} />,
    );
  }

  private save = () => {
    const notes = this.state.notes.value;
    const voucherType = this.getNavigationParam('voucherType');
    const onSave = this.getNavigationParam('onSave');
    if (onSave) onSave({ notes });
    else if (voucherType) this.props.dispatch(addPurchaseSalesVoucherActions.addInternalNotes({ notes, voucherType }));
    this.goBack();
  };
}

/** Edits the notes that only the business sees on a voucher. */
export const AddInternalNotesScreen = connectScreen()(Screen);
