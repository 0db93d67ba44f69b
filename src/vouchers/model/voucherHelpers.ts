import type { PartySalesDiscount } from './calculation/types';
import type { VoucherParty } from './types';
import { voucherConfigurator } from './voucherConfigurator';

export const getSalesDiscount = (party: VoucherParty | null | undefined): PartySalesDiscount[] =>
  party?.salesDiscounts ?? [];

export const getVoucherIdsFromVouchers = (vouchers: { _id: string }[] | null | undefined): string[] =>
  (vouchers ?? []).map(({ _id }) => _id);

export const hasSubType = (voucher: { subType?: string | null }): boolean => Boolean(voucher.subType);

/** What the voucher list shows of a sales voucher that was made from estimations. */
export const VoucherSubType = (subType: string | null | undefined): string | undefined =>
  subType === voucherConfigurator.SALES.subType ? 'Sestimation' : undefined;
