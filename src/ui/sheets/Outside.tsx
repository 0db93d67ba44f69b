import { type StyleProp, View, type ViewStyle } from 'react-native';

interface OutsideProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * The area around a panel. It takes touches only, no focus: keyboards and screen readers leave the panel by its own
 * controls or the back key.
 */
export const Outside = ({ onPress, style }: OutsideProps) => (
  <View aria-hidden onResponderRelease={() => onPress()} onStartShouldSetResponder={() => true} style={style} />
);
