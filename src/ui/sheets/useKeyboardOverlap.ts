import { type RefObject, useEffect, useState } from 'react';
import { Keyboard, type View } from 'react-native';

/** How much of the layer the keyboard covers, whether or not the phone has made the window smaller for it. */
export const useKeyboardOverlap = (layer: RefObject<View | null>, isOpen: boolean) => {
  const [overlap, setOverlap] = useState(0);
  useEffect(() => {
    if (!isOpen) return;
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      layer.current?.measureInWindow((_x, y, _width, height) =>
        setOverlap(Math.max(0, y + height - endCoordinates.screenY)),
      ),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => setOverlap(0));
    return () => {
      shown.remove();
      hidden.remove();
      setOverlap(0);
    };
  }, [layer, isOpen]);
  return overlap;
};
