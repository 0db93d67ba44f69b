import { StyleSheet } from 'react-native';
import { holdTaps } from '@/platform/holdTaps';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';

interface DeleteButtonProps {
  /** What it takes off the voucher, for screen readers. */
  name: string;
  onPress: () => void;
}

export const DeleteButton = ({ name, onPress }: DeleteButtonProps) => (
  <ImageButton
    accessibilityLabel={`${AppStrings.delete} ${name}`}
    backgroundStyle={styles.button}
    image={AppImages.DELETE}
    onPress={() => {
      onPress();
      // The next one comes up under the finger.
      holdTaps();
    }}
  />
);

const styles = StyleSheet.create({
  button: { paddingHorizontal: 12 },
});
