import { Component, createRef } from 'react';
import { View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import type { FileToUpload } from '@/services/fileActions';
import type { AppDispatch } from '@/services/state';
import { AddImageCarousel } from '@/ui/images/AddImageCarousel';
import { imagePickerService, type PickedImage } from '@/ui/images/imagePickerService';
import { ImageSketchEditor, type SketchUpload } from '@/ui/images/ImageSketchEditor';
import { pickUploads } from '@/ui/images/pickUploads';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { carouselCont } from '@/ui/theme/commonStyles';
import { itemsActions } from '../itemsActions';
import type { InventoryItem } from '../types';

const CAMERA = 'Camera';
const PHOTO = 'Photo';
const SOURCES = [CAMERA, PHOTO, 'cancel'];

export interface ItemPicturesProps {
  dispatch: AppDispatch;
  /** A picture can be drawn on before it is uploaded, instead of being cut to size. */
  canSketch?: boolean;
  /** Each upload that runs, by its item. */
  uploading: readonly number[];
  onUploadingChange: (change: (uploading: readonly number[]) => number[]) => void;
  /** The carousel has come up or gone. */
  onToggle?: (isShown: boolean) => void;
  /** The uploads of one pick have ended, and the item has at least one of the pictures. */
  onStored: () => void;
  onFailure: (message: string) => void;
}

interface State {
  shownItem?: InventoryItem;
  /** Is being drawn on. */
  sketched?: PickedImage;
}

/** Shows the pictures of an item over the list and uploads further ones while the user goes on. */
export class ItemPictures extends Component<ItemPicturesProps, State> {
  override state: State = {};

  private sourceSheet = createRef<OptionActionSheet>();

  show = (shownItem: InventoryItem) => {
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
      await this.upload(shownItem.id, files);
    } catch (failure) {
      // Who backs out of a picker leaves no failure.
      if (failure) this.props.onFailure(checkForErrors(failure));
    }
  };

  private upload = async (itemId: number, files: FileToUpload[]) => {
    const { onUploadingChange, onStored, onFailure } = this.props;
    onUploadingChange((uploading) => [...uploading, ...files.map(() => itemId)]);
    const stored = await Promise.all(files.map((data) => this.uploadOne(itemId, data)));
    if (stored.includes(false)) onFailure(ErrorTexts.imageUploadFailure);
    if (stored.includes(true)) onStored();
  };

  private uploadSketch = async ({ data, onSuccess, onFailure }: SketchUpload) => {
    const { shownItem } = this.state;
    if (!shownItem) return;
    this.props.onUploadingChange((uploading) => [...uploading, shownItem.id]);
    if (!(await this.uploadOne(shownItem.id, data))) return onFailure();
    const images = [...(shownItem.images ?? []), { url: data.uri, name: data.fileName, fileType: data.type }];
    this.setState({ shownItem: { ...shownItem, images } });
    onSuccess();
    this.props.onStored();
  };

  private uploadOne = async (itemId: number, data: FileToUpload): Promise<boolean> => {
    const { failure } = await this.props.dispatch(itemsActions.uploadItemImage({ itemId, data }));
    this.props.onUploadingChange((uploading) => uploading.toSpliced(uploading.indexOf(itemId), 1));
    return failure === undefined;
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
