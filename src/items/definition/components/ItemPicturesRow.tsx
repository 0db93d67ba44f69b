import { useRef } from 'react';
import { ActivityIndicator, Image, ScrollView, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { IMAGE_SELECTION_OPTIONS } from '@/services/pickedFile';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { LoadingImage } from '@/ui/images/LoadingImage';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { ItemImage } from '../../types';

interface ItemPicturesRowProps {
  images: readonly ItemImage[];
  /** Ids of the uploads in progress. */
  uploading: readonly string[];
  /** Receives the source that the user chose for a new picture. */
  onAdd: (source: string) => void;
  onShow: (position: number) => void;
}

/** The pictures in the item form, with a button to add more. */
export const ItemPicturesRow = ({ images, uploading, onAdd, onShow }: ItemPicturesRowProps) => {
  const sources = useRef<OptionActionSheet>(null);
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel="Add picture"
        accessibilityRole="button"
        onPress={() => sources.current?.show()}
        style={styles.square}
      >
        <Image source={AppImages.PLUS_BOLD_ICON} style={styles.plus} />
      </Touchable>
      <ScrollView
        contentContainerStyle={styles.pictures}
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
      >
        {uploading.map((uploadId) => (
          <View key={uploadId} style={styles.square}>
            <ActivityIndicator accessibilityLabel="Uploading picture" color={AppColors.themeColor} size="small" />
          </View>
        ))}
        {images.map(({ url }, position) => (
          <Touchable
            accessibilityLabel={`Show picture ${position + 1} of ${images.length}`}
            accessibilityRole="button"
            key={`${position} ${url}`}
            onPress={() => onShow(position)}
          >
            <LoadingImage
              containerStyle={styles.square}
              resizeMode="cover"
              source={{ uri: url }}
              style={styles.picture}
            />
          </Touchable>
        ))}
      </ScrollView>
      <OptionActionSheet onActionSelect={onAdd} options={IMAGE_SELECTION_OPTIONS} ref={sources} />
    </View>
  );
};

const SIZE = 60;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, marginTop: 15, marginHorizontal: AppTheme.edge },
  pictures: { gap: 10 },
  square: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 5,
    backgroundColor: AppColors.onPressColor,
  },
  plus: { width: 22, height: 22, resizeMode: 'contain' },
  picture: { width: SIZE, height: SIZE },
});
