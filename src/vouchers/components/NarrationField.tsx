import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { purchaseSalesVoucherEdits } from '../model/drafts/purchaseSalesVoucherEdits';
import type { VoucherTypeKey } from '../model/voucherConfigurator';

interface NarrationFieldProps {
  narration?: string;
  voucherType: VoucherTypeKey;
  canEdit: boolean;
  dispatch: AppDispatch;
}

const Field = ({ narration, voucherType, canEdit, dispatch }: NarrationFieldProps) => (
  <TextField
    bgStyle={{ marginTop: 8, marginBottom: 15 }}
    editable={canEdit}
    multiline
    onTextChange={(text) => dispatch(purchaseSalesVoucherEdits.addNarration({ narration: text, voucherType }))}
    placeHolderText={AppStrings.narration}
    text={narration}
  />
);

export const NarrationField = connectScreen()(Field);
