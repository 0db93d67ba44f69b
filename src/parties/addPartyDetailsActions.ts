import { AppStrings } from '@/resources/AppStrings';
import { refusalText } from '@/services/refusal';
import { type Callbacks, type Task, userTask } from '@/services/task';
import { partiesApi } from './partiesApi';
import { partyFormActions } from './partyFormActions';
import { partyPictureActions } from './partyPictureActions';
import { partySectionActions } from './partySectionActions';

/** What a form takes over from the GST register. */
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

/** Everything that the profile of a party is entered and corrected with. */
export const addPartyDetailsActions = {
  ...partyFormActions,
  ...partySectionActions,
  ...partyPictureActions,

  getPartyGSTDetails:
    ({ gstin, onSuccess, onFailure }: Callbacks<GstinFill> & { gstin: string }): Task =>
    () =>
      userTask({
        ask: async (): Promise<GstinFill> => {
          const { name, aliasName, gstBusinessType, primaryAddress } = await partiesApi.getPartyGSTDetails(gstin);
          return {
            gst: gstin,
            gstBusinessType,
            name,
            aliasName,
            partyType: 'Customer',
            pin: primaryAddress?.pincode,
            state: primaryAddress?.state,
            addr: primaryAddress?.address,
            // A GSTIN is two digits for the state, the holder's PAN and three characters more.
            panCard: gstin.slice(2, 12),
          };
        },
        done: (details) => onSuccess?.(details),
        failed: onFailure,
        explain: (failure) => refusalText(failure, AppStrings.error_gstin),
      }),
};
