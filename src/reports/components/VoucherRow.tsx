import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import { AppConstants } from '@/resources/AppConstants';
import { showVoucherSummary } from '@/vouchers/model/saved/showVoucherSummary';
import { getVoucherTypeKeyFromValue } from '@/vouchers/model/voucherConfigurator';
import { EntryRow } from './EntryRow';

interface VoucherRowProps {
  entry: {
    /** The voucher's id. Without one the entry can't be opened. */
    _id?: string;
    /** The voucher type as the backend names it. */
    type?: string;
    voucherNo: string;
  };
  children: ReactNode;
}

const summaryOfEntry = ({ _id, type, voucherNo }: VoucherRowProps['entry']) => {
  const voucherType = getVoucherTypeKeyFromValue(type);
  if (!_id || !voucherType) return undefined;
  return showVoucherSummary(voucherType, {
    mode: AppConstants.VOUCHER_DETAIL_MODE.VIEW,
    selectedVoucherId: _id,
    voucherNo,
  });
};

/** A list entry that opens its voucher. */
export const VoucherRow = ({ entry, children }: VoucherRowProps) => {
  const dispatch = useDispatch();
  const opening = summaryOfEntry(entry);
  return <EntryRow onPress={opening && (() => dispatch(opening))}>{children}</EntryRow>;
};
