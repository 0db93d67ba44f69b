import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import { AppConstants } from '@/resources/AppConstants';
import { summaryOf } from '@/vouchers/model/saved/summaryOf';
import { getVoucherTypeKeyFromValue } from '@/vouchers/model/voucherConfigurator';
import { EntryRow } from './EntryRow';

interface VoucherRowProps {
  entry: {
    /** The voucher's id. An entry that does not tell it is only read. */
    _id?: string;
    /** Its type by the backend's name. */
    type?: string;
    voucherNo: string;
  };
  children: ReactNode;
}

const summaryOfEntry = ({ _id, type, voucherNo }: VoucherRowProps['entry']) => {
  const voucherType = getVoucherTypeKeyFromValue(type);
  if (!_id || !voucherType) return undefined;
  return summaryOf(voucherType, { mode: AppConstants.VOUCHER_DETAIL_MODE.VIEW, selectedVoucherId: _id, voucherNo });
};

/** An entry that comes from a voucher, and leads to it. */
export const VoucherRow = ({ entry, children }: VoucherRowProps) => {
  const dispatch = useDispatch();
  const opening = summaryOfEntry(entry);
  return <EntryRow onPress={opening && (() => dispatch(opening))}>{children}</EntryRow>;
};
