import { UserFacingError } from '@/utils/UserFacingError';
import { type FileToUpload, storeFile } from '@/services/fileActions';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import { partiesApi } from './partiesApi';
import { partyFormActions } from './partyFormActions';
import type { Picture } from './types';

/** A party (`businessId`) has a logo, a person (`contactId`) has a photo. */
export type PictureOwner = { businessId: string } | { contactId: string };

type PictureTask<Options = object> = (options: Callbacks<Picture> & { data: FileToUpload } & Options) => Task;

const store = (companyId: string, owner: PictureOwner, picture: Picture): Promise<unknown> => {
  if (picture.id) return partiesApi.updatePartyProfileImage(companyId, picture.id, { ...picture, ...owner });
  return 'businessId' in owner
    ? partiesApi.addPartyProfileImage(companyId, owner.businessId, picture)
    : partiesApi.addPartyContactImage(companyId, owner.contactId, picture);
};

export const partyPictureActions = {
  /** Uploads a picture for a party or person who is not saved yet. Saving the form then also saves the picture. */
  uploadPartyImage: (({ data, onSuccess, onFailure }) =>
    () =>
      companyTask({
        ask: () => storeFile(data),
        done: (picture) => onSuccess?.(picture),
        failed: onFailure,
      })) satisfies PictureTask,

  /** Replaces the picture of a saved party or person at once. The user does not have to save the form. */
  changePartyImage: (({ data, owner, current, onSuccess, onFailure }) =>
    (dispatch, getState) =>
      companyTask({
        ask: async (companyId) => {
          const picture = { ...(await storeFile(data)), id: current?.id };
          await store(companyId, owner, picture).catch(() =>
            Promise.reject(new UserFacingError('Image Update Failed')),
          );
          return picture;
        },
        done: (picture) => {
          onSuccess?.(picture);
          const partyId = getState().addPartyDetailReducer.basicData.id;
          if (partyId) dispatch(partyFormActions.updateAddPartyDetails({ partyId }));
        },
        failed: onFailure,
        explain: (failure) => (failure instanceof UserFacingError ? failure.message : ''),
      })) satisfies PictureTask<{ owner: PictureOwner; current?: Picture }>,
};
