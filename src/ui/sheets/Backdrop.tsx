import { type GestureResponderEvent, type StyleProp, View, type ViewStyle } from 'react-native';

interface BackdropProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * The area around a panel, which closes the panel when touched. It never takes the focus: users of a keyboard or screen
 * reader leave the panel with its own buttons or the back key.
 */
export const Backdrop = ({ onPress, style }: BackdropProps) => {
  const release = (event: GestureResponderEvent) => {
    // A browser turns each touch into a click, which would press whatever appears when the panel closes.
    event.preventDefault();
    onPress();
  };
  return <View aria-hidden onResponderRelease={release} onStartShouldSetResponder={() => true} style={style} />;
};
