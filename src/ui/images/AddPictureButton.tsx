import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from './AppImages';

/** A white box with a plus sign, shown in a corner of the picture carousel. */
export const AddPictureButton = ({ onPress, isAdding = false }: { onPress?: () => void; isAdding?: boolean }) =>
  isAdding ? (
    <View style={styles.box}>
      <ActivityIndicator accessibilityLabel="Adding picture" color={AppColors.black} size="small" />
    </View>
  ) : (
    <Touchable accessibilityLabel="Add picture" accessibilityRole="button" onPress={onPress} style={styles.box}>
      <Picture source={AppImages.PLUS_BLACK} style={styles.plus} />
    </Touchable>
  );

const SIZE = 50;

const styles = StyleSheet.create({
  box: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: AppColors.white,
  },
  plus: { width: SIZE, height: SIZE, resizeMode: 'contain' },
});
