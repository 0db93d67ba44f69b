import { AppStrings } from '@/resources/AppStrings';
import { panOf } from '@/utils/gstin';
import { extractData, userAuthFetch } from './http';
import { path } from './path';
import { refusalText } from './refusal';
import { type Callbacks, type Task, userTask } from './task';

/** The GST register's entry for a GSTIN. */
export interface GstinDetails {
  name: string;
  aliasName?: string;
  gstBusinessType: string;
  primaryAddress?: { address?: string; pincode?: string; state?: string };
}

/** The values that a form fills in after the user has entered a GSTIN. They come from the GST register. */
export interface GstinFill {
  gst: string;
  gstBusinessType: string;
  name: string;
  aliasName?: string;
  partyType: 'Customer';
  pin?: string;
  state?: string;
  addr?: string;
  panCard: string;
}

export const getPartyGSTDetails = (gstin: string): Promise<GstinDetails> =>
  userAuthFetch.get(path`/configurations/gsint-details/${gstin}`).then(extractData);

/** Finds the business behind a GSTIN. */
export const gstinActions = {
  getPartyGSTDetails:
    ({ gstin, onSuccess, onFailure }: Callbacks<GstinFill> & { gstin: string }): Task<GstinFill> =>
    () =>
      userTask({
        ask: async (): Promise<GstinFill> => {
          const { name, aliasName, gstBusinessType, primaryAddress } = await getPartyGSTDetails(gstin);
          return {
            gst: gstin,
            gstBusinessType,
            name,
            aliasName,
            partyType: 'Customer',
            pin: primaryAddress?.pincode,
            state: primaryAddress?.state,
            addr: primaryAddress?.address,
            panCard: panOf(gstin),
          };
        },
        done: (details) => onSuccess?.(details),
        failed: onFailure,
        explain: (failure) => refusalText(failure, AppStrings.error_gstin),
      }),
};
