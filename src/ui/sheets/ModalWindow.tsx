import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Modal, type StyleProp, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ScreenShown } from '@/navigation/screenShown';
import { heedFieldsBeneath } from '@/platform/holdFocus';
import { toolkit } from '@/platform/toolkit';
import { AboveKeyboard } from './AboveKeyboard';
import { useOverlay } from './useOverlay';
import { WindowShown } from './windowShown';

interface ModalWindowProps {
  isOpen: boolean;
  /** The back key or Escape was pressed. */
  onClose: () => void;
  animation?: 'none' | 'fade';
  /** Read out when the window opens. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The transparent window above the whole app that dialogs, menus and modal sheets stand in. It leaves and comes back with
 * its screen: one that waits for a reply would lie over the password that the server wants first.
 */
export const ModalWindow = ({ isOpen, onClose, animation = 'none', label, style, children }: ModalWindowProps) => {
  const isScreenShown = useContext(ScreenShown);
  const isSeen = useSelector(() => isOpen && isScreenShown());
  useOverlay(isSeen, onClose);
  const [isShown, setShown] = useState(false);
  useEffect(() => (isSeen ? () => setShown(false) : undefined), [isSeen]);

  return (
    <Modal
      accessibilityLabel={label}
      animationType={isSeen || toolkit.opensModalOverClosingOne ? animation : 'none'}
      navigationBarTranslucent
      onRequestClose={onClose}
      onShow={() => setShown(true)}
      statusBarTranslucent
      transparent
      visible={isSeen}
    >
      <AboveKeyboard style={style}>
        <WindowShown value={isShown || toolkit.focusesInOpeningModal}>{children}</WindowShown>
        <FocusHandover />
      </AboveKeyboard>
    </Modal>
  );
};

/** Unmounted when the window has faded away: only then may the focus go to what has opened beneath it. */
const FocusHandover = () => {
  useEffect(heedFieldsBeneath, []);
  return null;
};
