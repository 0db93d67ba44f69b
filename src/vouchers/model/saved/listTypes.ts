import type { Branch, TeamMember } from '@/company/types';
import type { Party } from '@/parties/types';
import type { FilterPeriod } from '@/utils/timeFilter';
import type { ServerVoucher } from '../types';

/** How many vouchers of one type the company has in its financial year, and what they amount to. */
export interface VoucherTypeOverview {
  /** `value` of the type. */
  _id: string;
  /** The type's display name. */
  value: string;
  count: number;
  total: number;
  orderBy: number;
}

/** One row of a type's list. Lines, taxes and charges are missing. */
export type VoucherListEntry = ServerVoucher;

/** One result of the voucher search; `type` is the `searchType` of its type. */
export type VoucherSearchResult = Pick<
  ServerVoucher,
  'id' | '_id' | 'voucherNo' | 'type' | 'status' | 'billFinalAmount' | 'issueDate' | 'party'
>;

export interface VoucherListFilter {
  date: FilterPeriod;
  branch?: Pick<Branch, 'id'>[] | null;
  branchId?: string | null;
  parties?: Pick<Party, 'id'>[];
  partyId?: string;
  preparedBy?: Pick<TeamMember, 'id'>[];
  status?: string;
  /** "Lock" for locked vouchers, any other text for unlocked ones. */
  readStat?: string;
  updateStat?: string;
}
