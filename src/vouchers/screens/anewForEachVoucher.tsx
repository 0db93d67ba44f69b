import type { ComponentType } from 'react';
import type { Navigation } from '@/navigation/types';
import type { VoucherSummaryParams } from './VoucherSummaryScreen';

interface SummaryProps<Params extends VoucherSummaryParams> {
  navigation: Navigation<Params>;
}

/**
 * For summaries that are opened once only: asked for another voucher meanwhile, they leave the former one under its own
 * type and begin again. Otherwise UPDATE and Delete would hit a voucher that is not shown.
 */
export const anewForEachVoucher = <Params extends VoucherSummaryParams>(Summary: ComponentType<SummaryProps<Params>>) =>
  function VoucherSummary({ navigation }: SummaryProps<Params>) {
    const { mode, voucherType, selectedVoucherId, sharedStatusId }: Partial<VoucherSummaryParams> =
      navigation.state.params ?? {};
    return <Summary key={[mode, voucherType, selectedVoucherId, sharedStatusId].join()} navigation={navigation} />;
  };
