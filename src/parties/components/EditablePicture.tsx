import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PhotoPicker } from '@/ui/images/PhotoPicker';
import { partyPictureActions, type PictureOwner } from '../partyPictureActions';
import type { Picture } from '../types';

interface EditablePictureProps {
  /** Absent for a party or person who has not been saved yet: saving the form then also saves the picture. */
  owner?: PictureOwner;
  picture?: Picture;
  placeholder: ImageSourcePropType;
  /** What the picture shows, for screen readers. */
  label: string;
  onChange: (picture: Picture) => void;
  /** Shows a message to the user, or the general error message if the text is empty. */
  showMessage: (message: string) => void;
  onUploading?: (isUploading: boolean) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  dispatch: AppDispatch;
}

const { uploadPartyImage, changePartyImage } = partyPictureActions;

const Picker = ({ owner, picture, onChange, showMessage, dispatch, ...picker }: EditablePictureProps) => (
  <PhotoPicker
    {...picker}
    onFailure={showMessage}
    onPick={(data, { onSuccess, onFailure }) => {
      const take = (uploaded: Picture) => {
        onChange(uploaded);
        if (owner) showMessage('Updated Successfully');
        onSuccess();
      };
      const callbacks = { data, onSuccess: take, onFailure };
      dispatch(owner ? changePartyImage({ ...callbacks, owner, current: picture }) : uploadPartyImage(callbacks));
    }}
    url={picture?.url}
  />
);

/** Shows the logo of a party or the photo of a person, and lets the user change it. */
export const EditablePicture = connectScreen()(Picker);
