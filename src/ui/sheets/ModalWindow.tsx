import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Modal, type StyleProp, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ScreenShown } from '@/navigation/screenShown';
import { deferFocusBehindDialog } from '@/platform/trapFocus';
import { platformFeatures } from '@/platform/platformFeatures';
import { AboveKeyboard } from './AboveKeyboard';
import { useOverlay } from './useOverlay';
import { WindowShown } from './windowShown';

interface ModalWindowProps {
  isOpen: boolean;
  /** Called when the user presses the back key or Escape. */
  onClose: () => void;
  animation?: 'none' | 'fade';
  /** Read by screen readers when the window opens. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The transparent window above the whole app that holds dialogs, menus and modal sheets. It is visible only while its
 * screen is. Otherwise a dialog that waits for a reply could cover the screen that asks for the company's password.
 */
export const ModalWindow = ({ isOpen, onClose, animation = 'none', label, style, children }: ModalWindowProps) => {
  const isScreenShown = useContext(ScreenShown);
  const isSeen = useSelector(() => isOpen && isScreenShown());
  useOverlay(isSeen, onClose);
  const [isShown, setShown] = useState(false);
  useEffect(() => (isSeen ? () => setShown(false) : undefined), [isSeen]);
  // On iOS, windows fade in but close at once, so that the next one can open. The animation is already off while the
  // window is open, because an unmounted window closes with the animation that it had last.
  const isAnimated = platformFeatures.opensModalOverClosingOne || (isSeen && !isShown);

  return (
    <Modal
      accessibilityLabel={label}
      animationType={isAnimated ? animation : 'none'}
      navigationBarTranslucent
      onRequestClose={onClose}
      onShow={() => setShown(true)}
      statusBarTranslucent
      transparent
      visible={isSeen}
    >
      <AboveKeyboard style={style}>
        <WindowShown value={isShown || platformFeatures.focusesInOpeningModal}>{children}</WindowShown>
        <FocusHandover />
      </AboveKeyboard>
    </Modal>
  );
};

/**
 * Gives the focus to a field or screen that asked for it while the dialog was open. It is a component of its own
 * because it unmounts only when the window has faded out.
 */
const FocusHandover = () => {
  useEffect(deferFocusBehindDialog, []);
  return null;
};
