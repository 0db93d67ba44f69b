import type { Ref } from 'react';
import { type ColorValue, type ImageSourcePropType, ScrollView, StyleSheet } from 'react-native';
import { ActionRow } from '@/ui/lists/ActionRow';
import { BottomSheetHeader } from '@/ui/sheets/BottomSheetHeader';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';

export interface SheetAction {
  text: string;
  icon: ImageSourcePropType;
  color?: ColorValue;
  onPress: () => void;
}

interface ActionsSheetProps {
  title?: string;
  label: string;
  actions: SheetAction[];
  onClose: () => void;
  ref: Ref<ModalBottomSheet>;
}

/** A bottom sheet with the actions for one item or for several. */
export const ActionsSheet = ({ title, label, actions, onClose, ref }: ActionsSheetProps) => (
  <ModalBottomSheet label={label} onTouchOutside={onClose} ref={ref}>
    <BottomSheetHeader onClosePress={onClose} title={title} />
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.actions}>
      {actions.map(({ text, icon, color, onPress }) => (
        <ActionRow icon={icon} key={text} onClickItem={onPress} textColor={color} value={text} />
      ))}
    </ScrollView>
  </ModalBottomSheet>
);

const styles = StyleSheet.create({
  actions: { flexGrow: 0, marginBottom: 20 },
});
