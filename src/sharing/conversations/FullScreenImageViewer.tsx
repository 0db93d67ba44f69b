import { Image, StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { ModalWindow } from '@/ui/sheets/ModalWindow';

interface FullScreenImageViewerProps {
  isOpen: boolean;
  url: string;
  onClose: () => void;
}

/** One picture, as large as the screen allows. */
export const FullScreenImageViewer = ({ isOpen, url, onClose }: FullScreenImageViewerProps) => (
  <ModalWindow animation="fade" isOpen={isOpen} label="Picture" onClose={onClose} style={styles.window}>
    <Image resizeMode="contain" source={url ? { uri: url } : AppImages.NO_IMAGE} style={styles.picture} />
    <Touchable accessibilityLabel="Close" accessibilityRole="button" onPress={onClose} style={styles.close}>
      <Image source={AppImages.WHITE_CROSS} style={styles.cross} />
    </Touchable>
  </ModalWindow>
);

const styles = StyleSheet.create({
  window: { backgroundColor: '#000000CC' },
  picture: { flex: 1, width: '100%' },
  close: {
    position: 'absolute',
    top: 40,
    left: 10,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: { width: 24, height: 24, tintColor: AppColors.white },
});
