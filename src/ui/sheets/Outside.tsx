import { type GestureResponderEvent, type StyleProp, View, type ViewStyle } from 'react-native';

interface OutsideProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * The area around a panel. It takes touches only, no focus: keyboards and screen readers leave the panel by its own
 * controls or the back key.
 */
export const Outside = ({ onPress, style }: OutsideProps) => {
  const release = (event: GestureResponderEvent) => {
    // A browser makes a click of each touch, which would press what comes to light under the closed panel.
    event.preventDefault();
    onPress();
  };
  return <View aria-hidden onResponderRelease={release} onStartShouldSetResponder={() => true} style={style} />;
};
