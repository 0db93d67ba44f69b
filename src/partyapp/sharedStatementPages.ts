import { partyActions } from '@/parties/partyActions';
import type { PartyAppCompany } from '@/parties/types';
import type { PageSource } from '@/services/paging';
import { notificationActions } from './notificationActions';
import { type OwnStatement, ownStatementPages } from './ownStatementPages';
import type { EntryWithSide } from './runningBalances';
import { datesOf } from './statementPeriod';

export interface StatementSource {
  /** Absent if the account was opened through a link. */
  business?: PartyAppCompany;
  sharedStatusId?: string;
}

/**
 * The statement that a business has shared with the signed-in user: the one with `sharedStatusId`, or else the latest.
 * If `business` is absent, `onSender` receives it once the statement has been loaded.
 */
export const sharedStatementPages = (
  { business, sharedStatusId: shareStatusId }: StatementSource,
  onSender: (business: PartyAppCompany) => void,
): PageSource<EntryWithSide, Pick<OwnStatement, 'filter' | 'financialYear'>> => ({
  ...ownStatementPages,
  load:
    ({ filter, financialYear, onSuccess, onFailure, ...page }) =>
    (dispatch) => {
      const load = (id: string) =>
        dispatch(
          partyActions.getPartyAccountStatementForPartyApp({
            ...page,
            ...datesOf(filter, financialYear),
            shareStatusId: id,
            onSuccess: (shared) => {
              if (!business && shared.business) onSender(shared.business);
              onSuccess?.();
            },
            onFailure,
          }),
        );
      if (shareStatusId) return load(shareStatusId);
      return dispatch(
        notificationActions.getPartyAppNotifications({
          companyId: business?.id ?? '',
          partyId: business?.party.id ?? '',
          onSuccess: (notifications) => {
            shareStatusId = notifications.find(({ contentType }) => contentType === 'PartyStatement')?.id;
            if (shareStatusId) void load(shareStatusId);
            else onSuccess?.();
          },
          // An empty message is not an error: the business has not shared anything.
          onFailure: (message) => (message ? onFailure?.(message) : onSuccess?.()),
        }),
      );
    },
});
