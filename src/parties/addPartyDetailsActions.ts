import { gstinActions } from '@/services/gstinActions';
import { partyFormActions } from './partyFormActions';
import { partyPictureActions } from './partyPictureActions';
import { partySectionActions } from './partySectionActions';

/** All actions that enter or edit a party's profile. */
export const addPartyDetailsActions = {
  ...partyFormActions,
  ...partySectionActions,
  ...partyPictureActions,
  ...gstinActions,
};
