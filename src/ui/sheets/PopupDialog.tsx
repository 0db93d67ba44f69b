import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModalWindow } from './ModalWindow';
import { Backdrop } from './Backdrop';

interface PopupDialogProps {
  visible: boolean;
  /** Called when the user presses the back key, Escape or the area around the dialog. */
  onClose: () => void;
  label?: string;
  children: ReactNode;
}

/** Shows a dialog in the middle of the dimmed window. The children need a background of their own. */
export const PopupDialog = ({ visible, onClose, label, children }: PopupDialogProps) => (
  <ModalWindow animation="fade" isOpen={visible} label={label} onClose={onClose} style={styles.window}>
    <Backdrop onPress={onClose} style={StyleSheet.absoluteFill} />
    <View style={styles.dialog}>{children}</View>
  </ModalWindow>
);

const styles = StyleSheet.create({
  window: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  dialog: { width: '80%', maxWidth: 400, maxHeight: '90%' },
});
