import { partyActions } from '@/parties/partyActions';
import type { PartyAppCompany } from '@/parties/types';
import type { PageSource } from '@/services/paging';
import { notificationActions } from './notificationActions';
import { type OwnStatement, ownStatementPages } from './ownStatementPages';
import type { EntryWithSide } from './runningBalances';
import { datesOf } from './statementPeriod';

export interface SharedWith {
  /** Not known of an account that was opened by a link. */
  business?: PartyAppCompany;
  sharedStatusId?: string;
}

/**
 * What a business has shared of its books with the signed-in person: the statement asked for, else the newest. `onSender`
 * hears whose it is.
 */
export const sharedStatementPages = (
  { business, sharedStatusId: shareStatusId }: SharedWith,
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
          // Without a message nothing has failed: the business has shared nothing yet.
          onFailure: (message) => (message ? onFailure?.(message) : onSuccess?.()),
        }),
      );
    },
});
