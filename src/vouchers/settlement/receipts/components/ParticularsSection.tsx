import { Fragment } from 'react';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { FormImages } from '@/ui/images/FormImages';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { SectionTouchable } from '../../../components/SectionTouchable';
import { UnfilledSectionRow } from '../../../components/UnfilledSectionRow';
import type { ReceiptPaymentVoucherDraft } from '../../../model/types';
import type { ParticularMethod } from '../../../model/particularMethod';
import { ParticularResultRow } from './ParticularResultRow';

interface ParticularsSectionProps extends Pick<ReceiptPaymentVoucherDraft, 'onAccount' | 'AgainstVoucher'> {
  canEdit: boolean;
  onAdd: () => void;
  /** `index` is the position among the entries with the same method. */
  onPress: (method: ParticularMethod, index: number) => void;
}

/** The accounts that a receipt or payment is booked to, with their amounts and settled vouchers. */
export const ParticularsSection = ({ onAccount, AgainstVoucher, canEdit, onAdd, onPress }: ParticularsSectionProps) => (
  <>
    {onAccount.map(({ account, amountPaid }, index) => (
      <Fragment key={`on account ${account.id}`}>
        <ParticularResultRow
          account={account}
          amount={amountPaid}
          icon={AppImages.ON_ACCOUNT_INACTIVE}
          onPress={canEdit ? () => onPress('onAccount', index) : undefined}
          title={AppStrings.onAccount}
        />
        <ListSeparator />
      </Fragment>
    ))}
    {AgainstVoucher.map(({ account, amount, voucherList }, index) => (
      <Fragment key={`against voucher ${account.id}`}>
        <ParticularResultRow
          account={account}
          amount={amount}
          icon={AppImages.AGAINST_VOUCHER_INACTIVE}
          onPress={canEdit ? () => onPress('againstVoucher', index) : undefined}
          settled={voucherList}
          title={AppStrings.againstVoucher}
        />
        <ListSeparator />
      </Fragment>
    ))}
    {canEdit && (
      <SectionTouchable onPress={onAdd}>
        <UnfilledSectionRow icon={FormImages.TRANSACTION_DETAILS_ACTIVE} title={AppStrings.addParticulars} />
      </SectionTouchable>
    )}
  </>
);
