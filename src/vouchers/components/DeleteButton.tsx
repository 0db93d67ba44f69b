import { StyleSheet } from 'react-native';
import { blockTaps } from '@/platform/blockTaps';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';

interface DeleteButtonProps {
  /** What the button deletes, for screen readers. */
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
      // The next entry moves under the finger. A second tap must not delete it too.
      blockTaps();
    }}
  />
);

const styles = StyleSheet.create({
  button: { paddingHorizontal: 12 },
});
