import { type ImageSourcePropType, Pressable, StyleSheet } from 'react-native';
import { Chip } from '@/ui/buttons/Chip';
import { DetailEntryRow } from '@/ui/lists/DetailEntryRow';

interface Entry {
  id: string;
  name: string;
}

interface ChosenEntriesProps<Chosen extends Entry> {
  /** The text of the row that opens the picker, such as "Select parties". */
  prompt: string;
  /** Shown before the prompt. */
  icon?: ImageSourcePropType;
  entries: readonly Chosen[];
  /** Opens the picker. */
  onPress: () => void;
  onChange: (entries: Chosen[]) => void;
  /** For entries whose chips have colours of their own. */
  colorsOf?: (entry: Chosen) => {
    bgColor: string;
    titleColor: string;
    borderColor: string;
    crossIcon?: ImageSourcePropType;
  };
}

/** The entries chosen for a filter, each with a cross that removes it. */
export const ChosenEntries = <Chosen extends Entry>({
  prompt,
  icon,
  entries,
  onPress,
  onChange,
  colorsOf,
}: ChosenEntriesProps<Chosen>) => (
  <>
    {entries.length > 0 && (
      // A tap between the chips also opens the picker. Screen readers use the row below instead, which does the same.
      <Pressable accessible={false} focusable={false} onPress={onPress} style={styles.chips}>
        {entries.map((entry) => (
          <Chip
            {...colorsOf?.(entry)}
            crossBtnClick={() => onChange(entries.filter(({ id }) => id !== entry.id))}
            key={entry.id}
            title={entry.name.trim()}
          />
        ))}
      </Pressable>
    )}
    <DetailEntryRow item={{ navigateFunc: onPress, UnfilledIcon: icon }} style={styles.prompt} title={prompt} />
  </>
);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', width: '100%' },
  prompt: { width: '100%', paddingHorizontal: 0, paddingVertical: 0 },
});
