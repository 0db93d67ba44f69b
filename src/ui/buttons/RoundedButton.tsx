import { type ColorValue, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { Touchable } from './Touchable';

interface RoundedButtonProps {
  title: string;
  onPress: () => void;
  bgColor?: ColorValue;
  titleColor?: ColorValue;
  containerStyle?: StyleProp<ViewStyle>;
  fontSize?: number;
}

export const RoundedButton = ({
  title,
  onPress,
  bgColor = AppTheme.primaryButtonColor,
  titleColor,
  containerStyle,
  fontSize = 16,
}: RoundedButtonProps) => (
  <View style={[styles.container, containerStyle]}>
    <Touchable accessibilityRole="button" onPress={onPress} style={[styles.button, { backgroundColor: bgColor }]}>
      <Text style={[styles.title, { color: titleColor, fontSize }]}>{title}</Text>
    </Touchable>
  </View>
);

const styles = StyleSheet.create({
  container: { justifyContent: 'center' },
  button: {
    paddingHorizontal: 40,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: '#fff',
    borderRadius: 10,
  },
  title: { fontFamily: AppTheme.appMediumFont, textAlign: 'center' },
});
