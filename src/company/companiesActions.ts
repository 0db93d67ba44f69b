import { UserFacingError } from '@/utils/UserFacingError';
import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { checkForErrors } from '@/services/errors';
import { type FileToUpload, storeFile } from '@/services/fileActions';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { type FilledForm, sendChanges } from '@/services/sendChanges';
import type { AppTask } from '@/services/state';
import {
  type Callbacks,
  companyTask,
  type FormCallbacks,
  selectedCompanyId,
  signedInUserId,
  type Task,
} from '@/services/task';
import type { FinancialYearRange } from '@/utils/financialYear';
import { companiesApi } from './companiesApi';
import { itemGroupUpdates } from './trackers';
import type { Branch, ProgressTracker } from './types';

/** The bank branch that an IFSC code identifies. */
interface BankBranch {
  bank: string;
  branch: string;
}

interface ContactSearch extends PageOptions {
  searchText?: string;
  /** "phone" or "name". */
  searchBy: string;
  partyList?: { id: string }[];
}

const { companies } = ActionTypes;

const countContactsRequest = createRequestCounter();

const addBranch = createOnce({
  create: (request: { companyId: string; data: Omit<Branch, 'id'> }, key) => companiesApi.addBranch(request, key),
  correct: async ({ id = '' }, { companyId, data }) => {
    await companiesApi.updateBranch({ companyId, branchId: id, data });
    return { id };
  },
});

/** For changes that the state doesn't keep. Only the caller learns the result. */
const changeCompany = (ask: (companyId: string) => Promise<unknown>, { onSuccess, onFailure }: Callbacks) =>
  companyTask({ ask, done: () => onSuccess?.(), failed: onFailure });

export const companiesActions = {
  getBankDetails:
    ({ ifsccode, onSuccess, onFailure }: Callbacks<BankBranch> & { ifsccode: string }): Task<BankBranch> =>
    () =>
      companyTask({
        ask: (companyId) => companiesApi.fetchBankIFSC({ companyId, ifsccode }),
        done: (bank) => onSuccess?.(bank),
        failed: onFailure,
      }),

  updateCompany:
    (form: Callbacks & FilledForm<object>): Task =>
    () =>
      changeCompany((companyId) => sendChanges(form, (data) => companiesApi.updateCompany({ companyId, data })), form),

  updateBranch:
    ({ branchId, ...form }: Callbacks & FilledForm<object> & { branchId: string }): Task =>
    () =>
      changeCompany(
        (companyId) => sendChanges(form, (data) => companiesApi.updateBranch({ companyId, branchId, data })),
        form,
      ),

  deleteBranch:
    ({ data, branchId, ...callbacks }: Callbacks & { data?: object; branchId: string }): Task =>
    () =>
      changeCompany((companyId) => companiesApi.deleteBranch({ companyId, branchId, data }), callbacks),

  addCompanyBranch:
    ({ data, form, ...callbacks }: FormCallbacks & { data: Omit<Branch, 'id'> }): Task =>
    () =>
      changeCompany((companyId) => addBranch({ companyId, data }, form), callbacks),

  getBranches:
    ({ onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      companyTask({
        ask: companiesApi.getBranches,
        done: (branches) => {
          dispatch({ type: companies.BRANCHES_LIST_SUCCESS, payload: branches });
          onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: companies.BRANCHES_LIST_FAILURE, payload: { error: message } });
        },
      }),

  getCompanyContacts:
    ({
      page = 1,
      clear = true,
      loadedBy,
      searchText,
      searchBy,
      partyList = [],
      onSuccess,
      onFailure,
    }: ContactSearch): Task =>
    (dispatch) => {
      const isLatest = countContactsRequest();
      return companyTask({
        ask: (companyId) => {
          const partyIds = partyList.map(({ id }) => `${id},`).join('');
          return companiesApi.getCompanyContact({ companyId, page, searchText, searchBy, partyIds });
        },
        done: ({ data: contacts, totalPages }) => {
          const payload = { contacts, totalPages, clear, loadedBy };
          if (isLatest()) dispatch({ type: companies.GET_COMPANY_CONTACTS_SUCCESS, payload });
          onSuccess?.();
        },
        failed: (message) => {
          if (isLatest()) dispatch({ type: companies.GET_COMPANY_CONTACTS_FAILURE });
          onFailure?.(message);
        },
      });
    },

  getTeamNames:
    ({ onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      companyTask({
        ask: companiesApi.getTeamMembersName,
        done: (members) => dispatch({ type: companies.GET_TEAM_MEMBERS_SUCCESS, payload: members }),
        failed: (message) => {
          dispatch({ type: companies.GET_TEAM_MEMBERS_FAILURE, payload: { error: message } });
          onFailure?.(message);
        },
      }),

  getInventoryItems: (): Task => (dispatch) =>
    companyTask({
      ask: companiesApi.getInventoryItems,
      done: (items) => dispatch({ type: companies.INVENTORY_ITEMS_LIST_SUCCESS, payload: items }),
      failed: (message) => dispatch({ type: companies.INVENTORY_ITEMS_LIST_FAILURE, payload: { error: message } }),
    }),

  getAlgoliaToken:
    ({ onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => companiesApi.getAlgoliaToken({ companyId }),
        done: (credentials) => {
          onSuccess?.();
          dispatch({ type: companies.GET_ALGOLIA_TOKEN_SUCCESS, payload: credentials });
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: companies.GET_ALGOLIA_TOKEN_FAILURE, payload: { error: message } });
        },
      }),

  setSwitchCompany: (): AppTask => (dispatch) => {
    dispatch({ type: companies.SET_SWITCH_COMPANY });
  },

  unsetSwitchCompany:
    ({ switchCompany = false, isFromHome = false } = {}): AppTask =>
    (dispatch) => {
      dispatch({ type: companies.UNSET_SWITCH_COMPANY, payload: { switchCompany, isFromHome } });
    },

  deleteCompanyImage:
    ({ imageId, ...callbacks }: Callbacks & { imageId: string }): Task =>
    () =>
      changeCompany((companyId) => companiesApi.deleteCompanyImage({ companyId, imageId }), callbacks),

  uploadCompanyImage:
    ({ data, onSuccess, onFailure }: Callbacks & { data: FileToUpload }): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => {
          const logo = await storeFile(data);
          await companiesApi.updateCompanyImage({ companyId, data: logo });
          return { companyId, logoUrl: logo.url };
        },
        done: (logo) => {
          onSuccess?.();
          dispatch({ type: companies.UDPATE_COMPANY_IMAGE_SUCCESS, payload: logo });
        },
        failed: onFailure,
      }),

  getCompanyTrackerList:
    ({ onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => companiesApi.getCompanyProgressTrackers({ companyId }),
        done: (trackers) => {
          dispatch({ type: companies.GET_COMPANY_TRACKER_LIST_SUCCESS, payload: itemGroupUpdates(trackers) });
          onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: companies.GET_COMPANY_TRACKER_LIST_FAILURE });
        },
      }),

  updateCompanyTrackerList:
    ({ tracker }: { tracker: ProgressTracker }): AppTask =>
    (dispatch) => {
      dispatch({ type: companies.UPDATE_TRACKER_FROM_LIST, payload: tracker });
    },

  removeTrackerTrackerList:
    ({ tracker }: { tracker: ProgressTracker }): AppTask =>
    (dispatch) => {
      dispatch({ type: companies.REMOVE_TRACKER_FROM_LIST, payload: tracker });
    },

  getCompanySettings:
    ({ onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => companiesApi.getCompanySettings({ companyId, userId: await signedInUserId() }),
        done: (settings) => {
          dispatch({ type: companies.GET_COMPANY_SETTINGS_SUCCESS, payload: settings });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: companies.GET_COMPANY_SETTINGS_FAILURE, payload: {} });
          onFailure?.(message);
        },
      }),

  updateCompanySettings:
    ({ userSettingId, payload, onSuccess, onFailure }: Callbacks & { userSettingId: string; payload: object }): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => {
          const userId = await signedInUserId();
          return companiesApi.updateUserCompanySettings({ companyId, userId, userSettingId, payload });
        },
        done: (settings) => {
          onSuccess?.();
          dispatch({ type: companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS, payload: settings });
        },
        failed: onFailure,
      }),

  /**
   * The financial year is part of the company settings. Saving needs their id, so they are loaded first if necessary.
   */
  changeFinancialYear:
    ({ financialYear, ...callbacks }: Callbacks & { financialYear: FinancialYearRange }): Task =>
    async (dispatch, getState) => {
      const settingsId = () => getState().companies.companySettings.id;
      if (!settingsId()) {
        const outcome = await dispatch(companiesActions.getCompanySettings({ onFailure: callbacks.onFailure }));
        if (outcome.failure !== undefined) return outcome;
      }
      const change = { userSettingId: settingsId() ?? '', payload: { financialYear } };
      return dispatch(companiesActions.updateCompanySettings({ ...change, ...callbacks }));
    },
};

/** Loads the current progress of a background job. Called repeatedly while the job runs. */
export const getTrackerIdDetails = async ({ trackingId }: { trackingId: string }): Promise<ProgressTracker> => {
  try {
    return await companiesApi.getProgressTrackerDetail({ companyId: await selectedCompanyId(), trackerId: trackingId });
  } catch (failure) {
    throw new UserFacingError(checkForErrors(failure));
  }
};
