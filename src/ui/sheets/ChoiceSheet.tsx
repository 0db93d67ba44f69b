import type { Ref } from 'react';
import { useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { Callbacks } from '@/services/task';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { ActionRow } from '@/ui/lists/ActionRow';
import { ListFailure } from '@/ui/lists/ListFailure';
import { SpinnerStyle } from '@/ui/theme/commonStyles';
import { BottomSheetHeader } from './BottomSheetHeader';
import { ModalBottomSheet } from './ModalBottomSheet';

export interface ChoiceSheetHandle {
  openSheet: () => void;
}

interface ChoiceSheetProps<Choice> {
  title: string;
  choices: readonly Choice[];
  textOf: (choice: Choice) => string;
  /** The sheet closes by itself when the user has chosen. */
  onChoose: (choice: Choice) => void;
  /** Called when the user opens the sheet before its choices have loaded. */
  onReload?: (callbacks: Pick<Callbacks, 'onFailure'>) => unknown;
  ref?: Ref<ChoiceSheetHandle>;
}

/** A sheet with the values of a field, for choosing one of them. */
export const ChoiceSheet = <Choice,>({ title, choices, textOf, onChoose, onReload, ref }: ChoiceSheetProps<Choice>) => {
  const sheet = useRef<ModalBottomSheet>(null);
  const close = () => sheet.current?.closeSheet();
  const [failure, setFailure] = useState<string>();
  const isMissing = choices.length === 0 && onReload !== undefined;
  const reload = () => {
    setFailure(undefined);
    onReload?.({ onFailure: setFailure });
  };
  useImperativeHandle(ref, () => ({
    openSheet: () => {
      if (isMissing) reload();
      sheet.current?.openSheet();
    },
  }));
  return (
    <ModalBottomSheet label={title} ref={sheet}>
      <BottomSheetHeader onClosePress={close} title={title} />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.choices}>
        {isMissing &&
          (failure === undefined ? (
            <AppSpinner style={SpinnerStyle} />
          ) : (
            <ListFailure message={failure} onRetry={reload} />
          ))}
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
