import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from './AppTheme';

interface TextLabelProps {
  text?: string;
  style?: StyleProp<TextStyle>;
  /** The most lines shown; 0 is as many as the text needs. */
  maxLines?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The text of the whole app. */
export const TextLabel = ({ text = '', style, maxLines = 0, containerStyle }: TextLabelProps) => (
  <View style={containerStyle}>
    <Text style={[styles.text, style]} numberOfLines={maxLines} ellipsizeMode="tail">
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  text: {
    fontSize: AppTheme.largeTextSize,
    fontFamily: AppTheme.appRegularFont,
    color: AppTheme.primaryTextColor,
    backgroundColor: AppColors.transparent,
    textAlignVertical: 'center',
  },
});
