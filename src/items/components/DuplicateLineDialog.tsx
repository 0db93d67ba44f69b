import { useState } from 'react';
import { blockTaps } from '@/platform/blockTaps';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { PopupDialog } from '@/ui/sheets/PopupDialog';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';
import { addPurchaseSalesVoucherActions } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
import type { VoucherTypeKey } from '@/vouchers/model/voucherConfigurator';
import type { NewLine } from '../newLine';
import { SelectedItemActionDialog } from './SelectedItemActionDialog';
import { UpdateQtyDialog } from './UpdateQtyDialog';

interface DuplicateLineDialogProps {
  dispatch: AppDispatch;
  voucherType: VoucherTypeKey;
  /** The line that the picked item would add. */
  newLine: NewLine;
  /** The existing line with the same item. */
  line: VoucherLineItem;
  onNewLine: (line: NewLine) => void;
  /** Called when the quantity of the existing line has been changed. */
  onUpdated: () => void;
  onClose: () => void;
  onFailure: (message: string) => void;
}

/**
 * Shown when the user picks an item that the voucher already has: adds a second line, or changes the quantity of the
 * first.
 */
export const DuplicateLineDialog = ({
  dispatch,
  voucherType,
  newLine,
  line,
  onNewLine,
  onUpdated,
  onClose,
  onFailure,
}: DuplicateLineDialogProps) => {
  const [isUpdating, setIsUpdating] = useState(false);
  const { name, unit = '' } = newLine;
  const shown = { name, unit, price: line.unitPrice ?? 0, serialNo: line.serialNo ?? '', onCloseClick: onClose };
  const askQuantity = () => {
    // The second tap of a double tap would take the focus from the quantity field, or press "Update".
    blockTaps();
    setIsUpdating(true);
  };
  const update = (_itemId: string, newQty: string) => {
    if (!(Number(newQty) > 0)) {
      onClose();
      return onFailure(AppStrings.errQuantityZero);
    }
    const { id: itemId, serialNo } = line;
    dispatch(addPurchaseSalesVoucherActions.updateQuantityForSelectedItem({ itemId, serialNo, newQty, voucherType }));
    onUpdated();
  };
  return (
    <PopupDialog label={name} onClose={onClose} visible>
      {isUpdating ? (
        <UpdateQtyDialog {...shown} alreadySelectedQty={line.qty} itemId={String(newLine.id)} onUpdateClick={update} />
      ) : (
        <SelectedItemActionDialog
          {...shown}
          onAddNewLineOptionClick={onNewLine}
          onUpdateQtyClick={askQuantity}
          selectedItem={newLine}
        />
      )}
    </PopupDialog>
  );
};
