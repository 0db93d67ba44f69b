import { Component, createRef } from 'react';
import { Keyboard, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import { storeFile, type StoredFile } from '@/services/fileActions';
import type { AppDispatch } from '@/services/state';
import { AddImageCarousel } from '@/ui/images/AddImageCarousel';
import { imagePickerService, type PickedImage } from '@/ui/images/imagePickerService';
import { ImageSketchEditor, type SketchUpload } from '@/ui/images/ImageSketchEditor';
import { pickUploads } from '@/ui/images/pickUploads';
import { storeUploads } from '@/ui/images/storeUploads';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { carouselCont } from '@/ui/theme/commonStyles';
import { itemsActions } from '../itemsActions';
import type { InventoryItem } from '../types';

const CAMERA = 'Camera';
const PHOTO = 'Photo';
const SOURCES = [CAMERA, PHOTO, 'cancel'];

export interface ItemPicturesProps {
  dispatch: AppDispatch;
  /** The user can draw on a picture before it is uploaded, instead of cropping it. */
  canSketch?: boolean;
  /** Item ids, one for each upload in progress. */
  uploading: readonly number[];
  onUploadingChange: (change: (uploading: readonly number[]) => number[]) => void;
  /** Called when the picture carousel opens or closes. */
  onToggle?: (isShown: boolean) => void;
  /** Called when an upload has added pictures to the item. */
  onStored: () => void;
  onFailure: (message: string) => void;
}

interface State {
  shownItem?: InventoryItem;
  /** The picture that the user is drawing on. */
  sketched?: PickedImage;
}

/** Shows an item's pictures over the list, and uploads new ones in the background. */
export class ItemPictures extends Component<ItemPicturesProps, State> {
  override state: State = {};

  private sourceSheet = createRef<OptionActionSheet>();

  show = (shownItem: InventoryItem) => {
    Keyboard.dismiss();
    this.setState({ shownItem });
    this.props.onToggle?.(true);
  };

  hide = () => {
    if (!this.state.shownItem) return;
    this.setState({ shownItem: undefined });
    this.props.onToggle?.(false);
  };

  private pick = async (source: string) => {
    const { shownItem } = this.state;
    if (!shownItem || source === SOURCES[2]) return;
    try {
      if (this.props.canSketch) {
        const { captureFromCamera, pickImage } = imagePickerService;
        return this.setState({ sketched: await (source === CAMERA ? captureFromCamera() : pickImage()) });
      }
      const files = await pickUploads(source === CAMERA ? AppStrings.camera : AppStrings.gallery, { multiple: true });
      if (files.length === 0) return;
      this.hide();
      const { length } = await this.addPictures(shownItem.id, () => storeUploads(files));
      if (length < files.length) this.props.onFailure(ErrorTexts.imageUploadFailure);
      if (length > 0) this.props.onStored();
    } catch (failure) {
      // The picker rejects without a reason when the user cancels it.
      if (failure) this.props.onFailure(checkForErrors(failure));
    }
  };

  private uploadSketch = async ({ data, onSuccess, onFailure }: SketchUpload) => {
    const { shownItem } = this.state;
    if (!shownItem) return;
    const { length } = await this.addPictures(shownItem.id, async () => [await storeFile(data)]);
    if (length === 0) return onFailure();
    const images = [...(shownItem.images ?? []), { url: data.uri, name: data.fileName, fileType: data.type }];
    this.setState({ shownItem: { ...shownItem, images } });
    onSuccess();
    this.props.onStored();
  };

  /** Returns the pictures that were added. After a failure there are none. */
  private addPictures = async (itemId: number, store: () => Promise<StoredFile[]>): Promise<StoredFile[]> => {
    const { dispatch, onUploadingChange } = this.props;
    onUploadingChange((uploading) => [...uploading, itemId]);
    const { reply = [] } = await dispatch(itemsActions.addItemImages({ itemId, store }));
    onUploadingChange((uploading) => uploading.toSpliced(uploading.indexOf(itemId), 1));
    return reply;
  };

  override render() {
    const { shownItem, sketched } = this.state;
    return (
      <>
        {shownItem && (
          <View style={carouselCont}>
            <AddImageCarousel
              images={shownItem.images}
              isAdding={this.props.uploading.includes(shownItem.id)}
              onAddClick={() => this.sourceSheet.current?.show()}
              onCloseClick={this.hide}
            />
          </View>
        )}
        {sketched && (
          <ImageSketchEditor
            imageData={sketched}
            onCrossClick={() => this.setState({ sketched: undefined })}
            onUploadImageClick={(upload) => void this.uploadSketch(upload)}
          />
        )}
        <OptionActionSheet onActionSelect={this.pick} options={SOURCES} ref={this.sourceSheet} />
      </>
    );
  }
}
