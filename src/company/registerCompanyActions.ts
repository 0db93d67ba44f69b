import { isEqual, pick } from 'es-toolkit';
import { createScreenCheck } from '@/navigation/createScreenCheck';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ENVIRONMENT } from '@/resources/environment';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { ActionTypes } from '@/services/ActionTypes';
import { fetchDataFromServer, requestType } from '@/services/backendService';
import { createOnce } from '@/services/createOnce';
import { checkForErrors } from '@/services/errors';
import type { FileToUpload } from '@/services/fileActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { path } from '@/services/path';
import { Refusal } from '@/services/refusal';
import { keyHeaders } from '@/services/requestKeys';
import type { AppDispatch } from '@/services/state';
import { type Callbacks, type Task, userTask } from '@/services/task';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import { companiesActions } from './companiesActions';
import { fetchCompanyList } from './companyListActions';
import { openCompany } from './openCompany';
import type { NewCompanyDetails, SimilarCompany } from './types';

interface Registration {
  companyDetails: NewCompanyDetails;
  password: string;
  /** Creates the company without looking for similar ones. */
  skipSimilarCompanyCheck: boolean;
}

interface RegistrationReply {
  /** Companies with a similar name. If there are any, the new company has not been created. */
  similarCompanies?: SimilarCompany[];
  accessToken?: { id: string };
  createdCompany?: { id: string; name: string };
  createdBranch?: { id: string; address: string };
}

const { companyLogin, navigation } = ActionTypes;
const { GST_BUSINESS_TYPES_KEY } = AppConstants;

/** `fetchDataFromServer` rejects with a text for the user, not with an error object. */
const explain = (failure: unknown) => (typeof failure === 'string' ? failure : checkForErrors(failure));

const register = createOnce({
  create: (registration: Registration, key) =>
    post<RegistrationReply>(path`register/?`, requestOf(registration), keyHeaders(key)),
});

/** What each form contained when it was last sent. */
const latest = new WeakMap<object, NewCompanyDetails>();

/** What each form contained when the user, who had returned to it, was told that its company is registered. */
const announced = new WeakMap<object, NewCompanyDetails>();

/**
 * If the user changes a form after being told that its company is registered, the form is for another company. Until
 * then, changes are corrections of the same company.
 */
const beginRegistration = (form: object, details: NewCompanyDetails): void => {
  const known = announced.get(form);
  if (known && isEqual(known, latest.get(form)) !== isEqual(known, details)) register.forget(form);
  latest.set(form, details);
};

/** Lets a signed-in user register a company, or ask to join one that somebody else has registered. */
export const registerCompanyActions = {
  registerCompany:
    ({ onSuccess, onFailure, ...registration }: Registration & Callbacks): Task =>
    (dispatch, getState) => {
      const { companyDetails, password } = registration;
      const { form = {} } = companyDetails;
      beginRegistration(form, companyDetails);
      const isWaiting = createScreenCheck(getState);
      return userTask({
        ask: async () => {
          const reply = await register(registration, form);
          if (reply.similarCompanies?.length) return reply.similarCompanies;
          const opening = toOpenCompanyOptions(reply);
          if (isWaiting()) {
            await dispatch(openCompany(opening));
            sendLogo(dispatch, companyDetails.logoFile);
          } else {
            dispatch(fetchCompanyList());
            // If the form has been changed and sent again, the company may have another name by now.
            if (isEqual(latest.get(form), companyDetails)) {
              showMessageInView(`${companyDetails.name} is registered and stands in the ${AppStrings.companiesList}`);
              announced.set(form, companyDetails);
            }
          }
          return undefined;
        },
        done: (similarCompanies) => {
          dispatch({ type: companyLogin.REGISTER_COMPANY_SUCCESS });
          onSuccess?.();
          if (!isWaiting()) return;
          if (similarCompanies) {
            // The next screen needs the company list to see which of the similar companies the user already belongs to.
            dispatch(fetchCompanyList());
            dispatch({
              type: navigation.SHOW_REGISTER_SIMILAR_COMPANY_LIST_SCREEN,
              payload: { similarCompanies, companyDetails, password },
            });
          }
        },
        failed: (message) => {
          dispatch({ type: companyLogin.REGISTER_COMPANY_FAILURE, payload: { error: { message } } });
          onFailure?.(message);
        },
        explain,
      });
    },

  /** `password` is the one with which the user will open the company once the request has been accepted. */
  joinCompanyRequest:
    (companyId: string, onFailure?: (message: string) => void, password?: string): Task =>
    (dispatch, getState) => {
      const isWaiting = createScreenCheck(getState);
      return userTask({
        ask: () => post(path`${companyId}/join-request?`, { password }),
        done: () => {
          dispatch(fetchCompanyList());
          if (isWaiting()) dispatch({ type: navigation.SHOW_WAITING_FOR_APPROVAL_SCREEN });
        },
        failed: onFailure,
        explain,
      });
    },
};

const post = async <Reply>(endpoint: string, body: object, headers?: object): Promise<Reply> => {
  const stored = await localStorageHelper.getItemsFromStorage([StorageKeys.USER_ID, StorageKeys.ACCESS_TOKEN]);
  const { USER_ID, ACCESS_TOKEN } = stored;
  const companies = ENVIRONMENT.baseUrl + path`/i-users/${USER_ID ?? ''}/companies/`;
  return fetchDataFromServer(
    requestType.POST,
    companies + endpoint + path`access_token=${ACCESS_TOKEN ?? ''}`,
    body,
    headers,
  );
};

const requestOf = ({ companyDetails, password, skipSimilarCompanyCheck }: Registration) => ({
  password,
  companyData: pick(companyDetails, ['pancard', 'name', 'industry', 'legalType']),
  branchData: {
    ...pick(companyDetails, ['gstin', 'address', 'city', 'state', 'pincode', 'country', 'geoLoc']),
    gstBusinessType: GST_BUSINESS_TYPES_KEY[companyDetails.gstBusinessType],
    name: 'Primary Location',
  },
  bankAccount: { branch: '', ifscCode: '', bankName: '', accountName: '', accountNumber: '' },
  skipSimilarCompanyCheck,
  ...(companyDetails.logoUrl && { logoImage: companyDetails.logoUrl }),
});

const toOpenCompanyOptions = ({ accessToken, createdCompany, createdBranch }: RegistrationReply) => {
  if (!accessToken || !createdCompany || !createdBranch) throw new Refusal();
  const { id, address } = createdBranch;
  return {
    company: { id: createdCompany.id, name: createdCompany.name, primaryBranchId: id, address },
    login: { token: accessToken.id, preserved: true },
  };
};

/**
 * Files belong to a company, so the logo can only be uploaded after the company has been created. The user doesn't have
 * to wait for the upload.
 */
const sendLogo = (dispatch: AppDispatch, logoFile?: FileToUpload): void => {
  if (!logoFile) return;
  const onSuccess = () => void dispatch(fetchCompanyList());
  const onFailure = (message: string) => showMessageInView(message || ErrorTexts.somethingWentWrong);
  dispatch(companiesActions.uploadCompanyImage({ data: logoFile, onSuccess, onFailure }));
};
