import { useState } from 'react';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { PopupDialog } from '@/ui/sheets/PopupDialog';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';
import { addPurchaseSalesVoucherActions } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
import type { VoucherTypeKey } from '@/vouchers/model/voucherConfigurator';
import type { NewLine } from '../newLine';
import { SelectedItemActionDialog } from './SelectedItemActionDialog';
import { UpdateQtyDialog } from './UpdateQtyDialog';

interface LineAlreadyThereProps {
  dispatch: AppDispatch;
  voucherType: VoucherTypeKey;
  /** What the picked item would make. */
  newLine: NewLine;
  /** The line that has the item already. */
  line: VoucherLineItem;
  onNewLine: (line: NewLine) => void;
  /** The line has another quantity now. */
  onUpdated: () => void;
  onClose: () => void;
  onFailure: (message: string) => void;
}

/** Asks whether an item that the voucher has already makes another line or adds to the first one, and does the latter. */
export const LineAlreadyThere = ({
  dispatch,
  voucherType,
  newLine,
  line,
  onNewLine,
  onUpdated,
  onClose,
  onFailure,
}: LineAlreadyThereProps) => {
  const [isUpdating, setIsUpdating] = useState(false);
  const { name, unit = '' } = newLine;
  const shown = { name, unit, price: line.unitPrice ?? 0, serialNo: line.serialNo ?? '', onCloseClick: onClose };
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
    <PopupDialog key={String(isUpdating)} label={name} onClose={onClose} visible>
      {isUpdating ? (
        <UpdateQtyDialog {...shown} alreadySelectedQty={line.qty} itemId={String(newLine.id)} onUpdateClick={update} />
      ) : (
        <SelectedItemActionDialog
          {...shown}
          onAddNewLineOptionClick={onNewLine}
          onUpdateQtyClick={() => setIsUpdating(true)}
          selectedItem={newLine}
        />
      )}
    </PopupDialog>
  );
};
