import { ActionTypes } from '@/services/ActionTypes';
import type { Contact } from '@/company/types';
import { AppConstants } from '@/resources/AppConstants';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { requireValue } from '@/services/refusal';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, selectedCompanyId, type Task, userTask } from '@/services/task';
import { internalNoteActions } from './internalNoteActions';
import { partiesApi } from './partiesApi';
import type { PartiesState } from './partiesReducer';
import { toParty } from './party';
import { partyStatementActions } from './partyStatementActions';
import type { CurrentBalanceReply, PartyPage, PartyProfile, PartyRecord, PartySalesDiscount } from './types';

interface PartyOptions extends Callbacks {
  partyId: string;
}

const { parties, search: searchTypes, voucher } = ActionTypes;

// One counter for the party list and the party search, because they replace each other's rows.
const countListRequest = createRequestCounter();
const countProfileRequest = createRequestCounter();
const countDiscountRequest = createRequestCounter();
const countContactRequest = createRequestCounter();
const countDesignCodeRequest = createRequestCounter();

const toRows = ({ data, totalPages }: PartyPage) => ({ partiesList: data.map(toParty), totalPages });

const search =
  (
    { page = 1, clear = true, loadedBy, onSuccess, onFailure }: PageOptions,
    ask: (companyId: string, page: number) => Promise<PartyPage>,
  ): Task =>
  (dispatch) => {
    const isLatest = countListRequest();
    return companyTask({
      ask: async (companyId) => toRows(await ask(companyId, page)),
      done: (rows) => {
        if (isLatest()) dispatch({ type: parties.PARTIES_SEARCH_SUCCESS, payload: { ...rows, clear, loadedBy } });
        onSuccess?.();
      },
      failed: (message) => {
        onFailure?.(message);
        dispatch({ type: searchTypes.SEARCH_FAILURE, payload: { error: message } });
      },
    });
  };

/** Loads or saves a party's discounts. Either way, the store receives the discounts in the backend's reply. */
const storeSalesDiscounts =
  ({ onSuccess, onFailure }: Callbacks, ask: (companyId: string) => Promise<PartySalesDiscount[]>): Task =>
  (dispatch) => {
    const isLatest = countDiscountRequest();
    return companyTask({
      ask: async (companyId) => requireValue(await ask(companyId)),
      done: (discounts) => {
        if (isLatest()) dispatch({ type: parties.UPDATE_SALES_DISCOUNT, payload: { salesDicounts: discounts } });
        onSuccess?.();
      },
      failed: onFailure,
    });
  };

export const getPartyDetail = async (partyId: string): Promise<PartyRecord> =>
  partiesApi.getPartyDetail(await selectedCompanyId(), partyId);

export const partyActions = {
  ...partyStatementActions,
  ...internalNoteActions,

  getPartiesList:
    ({ page = 1, clear = true, loadedBy, onSuccess, onFailure }: PageOptions): Task =>
    (dispatch, getState) => {
      const isLatest = countListRequest();
      const { value, key } = getState().parties.partyListFilter.partyType;
      const relationType = value === AppConstants.ALL_FILTER ? undefined : key;
      return companyTask({
        ask: async (companyId) => toRows(await partiesApi.getParties(companyId, page, relationType)),
        done: (rows) => {
          if (isLatest()) dispatch({ type: parties.PARTIES_LIST_SUCCESS, payload: { ...rows, clear, loadedBy } });
          onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: parties.PARTIES_LIST_FAILURE, payload: { error: message } });
        },
      });
    },

  /** Finds parties of every type, because the filter of the party list does not apply to searches. */
  searchParty: ({ searchText, ...page }: PageOptions & { searchText: string }): Task =>
    search(page, (companyId, number) => partiesApi.searchParties(companyId, searchText, number)),

  getPartyTransporterDetail: ({ searchText, ...page }: PageOptions & { searchText?: string }): Task =>
    search(page, (companyId, number) => partiesApi.getPartiesTransporter({ companyId, page: number, searchText })),

  /** Makes the party list load only parties of this type. */
  applyPartyListFilter:
    ({ partyType, postFilterAction }: PartiesState['partyListFilter'] & { postFilterAction?: () => void }): AppTask =>
    (dispatch) => {
      dispatch({ type: parties.PARTYLIST_FILTER_CHANGE, payload: { filter: { partyType } } });
      postFilterAction?.();
    },

  /** Loads the businesses that the party app lists instead of parties. */
  getPartiesListForPatryApp:
    ({ loadedBy, onSuccess, onFailure }: PageOptions): Task =>
    (dispatch) => {
      const isLatest = countListRequest();
      return userTask({
        ask: async () => requireValue(await partiesApi.getPartiesListForPartyApp()),
        done: (partiesList) => {
          const rows = { partiesList, totalPages: 1, clear: true, loadedBy };
          if (isLatest()) dispatch({ type: parties.PARTIES_LIST_SUCCESS, payload: rows });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: parties.PARTIES_LIST_FAILURE, payload: { error: message } });
          onFailure?.(message);
        },
      });
    },

  getPartiesProfile:
    ({ partyId, onSuccess, onFailure }: PartyOptions): Task<PartyProfile> =>
    (dispatch) => {
      const isLatest = countProfileRequest();
      return companyTask({
        ask: async (companyId) => requireValue(await partiesApi.getPartyProfile(companyId, partyId)),
        done: (profile) => {
          if (isLatest()) dispatch({ type: parties.SET_PARTY_DETAIL_SUCCESS, payload: profile });
          onSuccess?.();
        },
        failed: (message) => {
          if (isLatest()) dispatch({ type: parties.SET_PARTY_DETAIL_FAILURE, payload: { error: message } });
          onFailure?.(message);
        },
      });
    },

  /** Returns the balance to the caller and leaves the store as it is. */
  getCurrentBalance: async (partyId: string): Promise<CurrentBalanceReply> =>
    partiesApi.getCurrentBalance(await selectedCompanyId(), partyId),

  /** Despite its name, `shipping` is the party's whole record. The caller merges it into the voucher's party. */
  getPartyDetail: async (partyId: string): Promise<{ shipping: PartyRecord }> => ({
    shipping: await getPartyDetail(partyId),
  }),

  getPartyContactById:
    ({ partyId, onSuccess, onFailure }: Callbacks<Contact[]> & { partyId: string }): Task =>
    (dispatch) => {
      const isLatest = countContactRequest();
      return companyTask({
        ask: async (companyId) => requireValue(await partiesApi.getPartiesContactsById(companyId, partyId)),
        done: (contacts) => {
          // A late reply may hold another party's contacts. They must not be offered as recipients of this voucher.
          if (isLatest()) dispatch({ type: voucher.FETCH_SHARE_CONTACT_LIST_SUCCESS, payload: contacts });
          onSuccess?.(contacts);
        },
        failed: onFailure,
      });
    },

  getPartySalesDiscount: ({ partyId, ...callbacks }: PartyOptions): Task =>
    storeSalesDiscounts(callbacks, (companyId) => partiesApi.getPartySalesDiscount(companyId, partyId)),

  setPartySalesDiscount:
    ({ partyId, payload, onSuccess, onFailure }: PartyOptions & { payload: PartySalesDiscount[] }): Task =>
    (dispatch) => {
      const saved = () => {
        dispatch({ type: parties.SALES_DISCOUNTS_SAVED, payload: { partyId, saved: payload } });
        onSuccess?.();
      };
      return dispatch(
        storeSalesDiscounts({ onSuccess: saved, onFailure }, (companyId) =>
          partiesApi.setPartySalesDiscount(companyId, partyId, payload),
        ),
      );
    },

  clearPartySalesDiscount: (): AppTask => (dispatch) => {
    dispatch({ type: parties.UPDATE_SALES_DISCOUNT, payload: { salesDicounts: [] } });
  },

  /** Loads the codes that the party itself uses for the company's items. */
  getPartyDesignCodes:
    ({ partyId, onSuccess, onFailure }: PartyOptions): Task =>
    (dispatch) => {
      const isLatest = countDesignCodeRequest();
      return companyTask({
        ask: async (companyId) => requireValue(await partiesApi.getPartyDesignCodes({ companyId, partyId })),
        done: (codes) => {
          if (isLatest()) dispatch({ type: parties.GET_PARTY_DESIGN_CODE_LIST_SUCCESS, payload: codes });
          onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          if (isLatest()) dispatch({ type: parties.GET_PARTY_DESIGN_CODE_LIST_FAILURE });
        },
      });
    },
};
