import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { TextLabel } from '@/ui/theme/TextLabel';

interface ChosenPartiesProps {
  parties: readonly { id: string; name: string }[];
  /** Opens the picker, in which they are added and removed. */
  onPress: () => void;
}

export const ChosenParties = ({ parties, onPress }: ChosenPartiesProps) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.area}>
    {parties.map(({ id, name }) => (
      <View key={id} style={styles.chip}>
        <TextLabel maxLines={1} text={name.trim()} />
      </View>
    ))}
    <View style={styles.prompt}>
      <Image source={AppImages.PLUS_BLACK} style={styles.plus} />
      <TextLabel style={styles.add} text="Select parties" />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  area: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, width: '100%', minHeight: 44, paddingVertical: 6 },
  chip: { maxWidth: '48%', paddingHorizontal: 12, paddingVertical: 7, backgroundColor: '#e0e0e0', borderRadius: 16 },
  prompt: { flexDirection: 'row', alignItems: 'center', gap: 8, width: '100%', minHeight: 32 },
  plus: { width: 14, height: 14 },
  add: { color: AppColors.selectionBlue },
});
