import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { getFirstImage } from '@/ui/images/getFirstImage';
import type { InventoryItem } from '../types';

interface ItemPictureProps {
  item: Pick<InventoryItem, 'name' | 'images'>;
  /** Without it the picture cannot be pressed. */
  onPress?: () => void;
  /** Another picture of the item is being uploaded. */
  isUploading?: boolean;
}

/** The round thumbnail of an item. */
export const ItemPicture = ({ item: { name, images }, onPress, isUploading = false }: ItemPictureProps) => {
  const url = getFirstImage(images);
  const picture = (
    <>
      <Picture source={url ? { uri: url } : AppImages.NO_IMAGE} style={styles.picture} />
      {isUploading && (
        <View style={styles.cover}>
          <ActivityIndicator accessibilityLabel="Uploading picture" color={AppColors.white} size="small" />
        </View>
      )}
    </>
  );
  if (!onPress) return <View style={styles.passed}>{picture}</View>;
  return (
    <Touchable accessibilityLabel={`Pictures of ${name}`} accessibilityRole="button" onPress={onPress}>
      {picture}
    </Touchable>
  );
};

const SIZE = 44;

const styles = StyleSheet.create({
  // A press on the picture counts as a press on the row.
  passed: { pointerEvents: 'none' },
  picture: {
    width: SIZE,
    height: SIZE,
    borderWidth: 1,
    borderColor: AppColors.onPressColor,
    borderRadius: SIZE / 2,
    backgroundColor: AppColors.lightGrayBackground,
  },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
});
