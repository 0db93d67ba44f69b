import type { Branch, TeamMember } from '@/company/types';
import type { Party } from '@/parties/types';
import type { FilterPeriod } from '@/utils/timeFilter';
import type { ServerVoucher } from '../types';

/** The number and total of the vouchers of one type in the company's financial year. */
export interface VoucherTypeOverview {
  /** The backend's name for the type, such as "sales". */
  _id: string;
  /** The type's display name. */
  value: string;
  count: number;
  total: number;
  orderBy: number;
}

/** One row of a voucher list. The backend leaves out lines, taxes and charges. */
export type VoucherListEntry = ServerVoucher;

/** One result of the voucher search. Its `type` is one of the names in `VoucherTypeConfig.searchType`. */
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
