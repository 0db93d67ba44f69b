import { gstinActions } from '@/services/gstinActions';
import { partyFormActions } from './partyFormActions';
import { partyPictureActions } from './partyPictureActions';
import { partySectionActions } from './partySectionActions';

/** Everything that the profile of a party is entered and corrected with. */
export const addPartyDetailsActions = {
  ...partyFormActions,
  ...partySectionActions,
  ...partyPictureActions,
  ...gstinActions,
};
