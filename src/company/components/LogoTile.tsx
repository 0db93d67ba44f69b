import { Image, StyleSheet, View } from 'react-native';
import { AppImages } from '@/ui/images/AppImages';
import { LoadingImage } from '@/ui/images/LoadingImage';

/** The logo of a new company, or a plus sign until one is chosen. */
export const LogoTile = ({ url, isUploading }: { url?: string; isUploading: boolean }) => (
  <View style={styles.tile}>
    {!isUploading && url !== undefined && <LoadingImage resizeMode="cover" source={{ uri: url }} style={styles.logo} />}
    {!isUploading && url === undefined && <Image source={AppImages.PLUS_BOLD_ICON} style={styles.plus} />}
  </View>
);

const SIZE = 80;

const styles = StyleSheet.create({
  tile: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: '#E0E0E0',
    borderRadius: 8,
  },
  logo: { width: SIZE, height: SIZE },
  plus: { width: 15, height: 15, resizeMode: 'contain' },
});
