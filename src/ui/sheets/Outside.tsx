import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

interface OutsideProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The area around a panel. Keyboards and screen readers close the panel by its own controls or the back key. */
export const Outside = ({ onPress, style }: OutsideProps) => (
  <Pressable aria-hidden focusable={false} onPress={() => onPress()} style={style} />
);
