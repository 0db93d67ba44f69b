import type { Ref } from 'react';
import { useImperativeHandle, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ActionRow } from '@/ui/lists/ActionRow';
import { BottomSheetHeader } from './BottomSheetHeader';
import { ModalBottomSheet } from './ModalBottomSheet';

export interface ChoiceSheetHandle {
  openSheet: () => void;
}

interface ChoiceSheetProps<Choice> {
  title: string;
  choices: readonly Choice[];
  textOf: (choice: Choice) => string;
  /** The sheet has closed. */
  onChoose: (choice: Choice) => void;
  ref?: Ref<ChoiceSheetHandle>;
}

/** Offers the values of a field that takes one of a few. */
export const ChoiceSheet = <Choice,>({ title, choices, textOf, onChoose, ref }: ChoiceSheetProps<Choice>) => {
  const sheet = useRef<ModalBottomSheet>(null);
  const close = () => sheet.current?.closeSheet();
  useImperativeHandle(ref, () => ({ openSheet: () => sheet.current?.openSheet() }), []);
  return (
    <ModalBottomSheet label={title} ref={sheet}>
      <BottomSheetHeader onClosePress={close} title={title} />
      <ScrollView style={styles.choices}>
        {choices.map((choice) => (
          <ActionRow
            key={textOf(choice)}
            onClickItem={() => {
              close();
              onChoose(choice);
            }}
            value={textOf(choice)}
          />
        ))}
      </ScrollView>
    </ModalBottomSheet>
  );
};

const styles = StyleSheet.create({
  choices: { flexGrow: 0, marginBottom: 20 },
});
