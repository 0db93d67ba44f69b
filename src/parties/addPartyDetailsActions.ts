import { gstinActions } from '@/services/gstinActions';
import { partyFormActions } from './partyFormActions';
import { partyPictureActions } from './partyPictureActions';
import { partySectionActions } from './partySectionActions';

export const addPartyDetailsActions = {
  ...partyFormActions,
  ...partySectionActions,
  ...partyPictureActions,
  ...gstinActions,
};
