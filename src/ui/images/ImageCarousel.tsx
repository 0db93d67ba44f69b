import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AddPictureButton } from './AddPictureButton';
import { AppImages } from './AppImages';
import { PictureStrip, type PictureStripHandle, type ShownPicture } from './PictureStrip';

interface ImageCarouselProps<Picture extends ShownPicture> {
  images?: readonly Picture[];
  onCloseClick?: () => void;
  onAddClick?: () => void;
  onDeleteClick?: (picture: Picture) => void;
  showAdd?: boolean;
  showDelete?: boolean;
  /** To open the carousel at a picture that was tapped in a grid, call `setCurrentPostion` right after showing it. */
  ref?: Ref<PictureStripHandle>;
}

/** Shows pictures one at a time, with buttons to add another one and to delete the one shown. */
export const ImageCarousel = <Picture extends ShownPicture>({
  images = [],
  onCloseClick,
  onAddClick,
  onDeleteClick,
  showAdd = true,
  showDelete = false,
  ref,
}: ImageCarouselProps<Picture>) => (
  <PictureStrip
    addControl={showAdd && <AddPictureButton onPress={onAddClick} />}
    images={images}
    onCloseClick={onCloseClick}
    ref={ref}
    renderControl={
      showDelete
        ? (picture) => (
            <Touchable
              accessibilityLabel="Delete picture"
              accessibilityRole="button"
              onPress={() => onDeleteClick?.(picture)}
              style={styles.delete}
            >
              <Picture source={AppImages.RED_DELETE_ICON} style={styles.icon} />
            </Touchable>
          )
        : undefined
    }
  />
);

const SIZE = 50;

const styles = StyleSheet.create({
  delete: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 12,
    borderRadius: SIZE / 2,
    backgroundColor: AppColors.white,
  },
  icon: { width: 26, height: 26, resizeMode: 'contain' },
});
