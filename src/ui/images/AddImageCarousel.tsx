import { AddPictureButton } from './AddPictureButton';
import { PictureStrip, type ShownPicture } from './PictureStrip';

interface AddImageCarouselProps {
  images?: readonly ShownPicture[];
  onCloseClick?: () => void;
  onAddClick?: () => void;
  /** True while a picture is being added. The button then shows a spinner and ignores presses. */
  isAdding?: boolean;
}

/** The pictures of a record, and a button that adds one. */
export const AddImageCarousel = ({ images = [], onCloseClick, onAddClick, isAdding }: AddImageCarouselProps) => (
  <PictureStrip
    addControl={<AddPictureButton isAdding={isAdding} onPress={onAddClick} />}
    images={images}
    onCloseClick={onCloseClick}
  />
);
