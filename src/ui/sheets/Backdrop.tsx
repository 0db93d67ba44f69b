import { type GestureResponderEvent, type StyleProp, View, type ViewStyle } from 'react-native';

interface BackdropProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * The area around a panel. Touching it closes the panel. It never gets the focus, because users of a keyboard or screen
 * reader close the panel with its own buttons or the back key.
 */
export const Backdrop = ({ onPress, style }: BackdropProps) => {
  const release = (event: GestureResponderEvent) => {
    // Browsers follow each touch with a click, which would press whatever is under the closed panel.
    event.preventDefault();
    onPress();
  };
  return <View aria-hidden onResponderRelease={release} onStartShouldSetResponder={() => true} style={style} />;
};
