import { companyAuthFetch, extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import { inSharingOrder } from '@/services/requestKeys';
import type { ShareStatus } from '@/services/shares';
import type {
  CurrentBalanceReply,
  PartyVoucherTypeSummary,
  SharedStatement,
  StatementPageReply,
  StatementShareRequest,
} from './types';

export const statementApi = {
  getAccountBalance: (companyId: string, accountId: string): Promise<CurrentBalanceReply> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/accounts/${accountId}/balance`).then(extractData),
  getAccountStatementForParty: (
    companyId: string,
    accountId: string,
    startDate: string,
    endDate: string,
    page: number,
  ): Promise<StatementPageReply> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/accounts/${accountId}/statement/page/${page}?startDate=${startDate}&endDate=${endDate}&statementType=all&include=estimation,challan`,
      )
      .then(extractData),
  getVoucherSummaryForParty: (
    companyId: string,
    partyId: string,
    startDate: string,
    endDate: string,
  ): Promise<PartyVoucherTypeSummary[]> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/party/${partyId}/vouchers/types?startDate=${startDate}&endDate=${endDate}`)
      .then(extractData),
  getPartyAccountStatementForPartyApp: (
    shareStatusId: string,
    startDate: string,
    endDate: string,
    page: number,
  ): Promise<SharedStatement> =>
    userAuthFetch
      .get(
        path`/share-statuses/party-statement/share-status/${shareStatusId}?startDate=${startDate}&endDate=${endDate}&page=${page}`,
      )
      .then(extractData),

  getPartiesAccountsStatmentSharedStatus: (companyId: string, accountId: string): Promise<ShareStatus[]> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/accounts/${accountId}/statement/share-status`)
      .then(extractData),
  onPartiesAccountsStatementShare: (
    companyId: string,
    accountId: string,
    request: StatementShareRequest,
  ): Promise<ShareStatus> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/accounts/${accountId}/statement/share`, request, inSharingOrder())
      .then(extractData),
};
