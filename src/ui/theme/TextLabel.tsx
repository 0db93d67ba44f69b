import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from './AppTheme';

interface TextLabelProps {
  text?: string;
  style?: StyleProp<TextStyle>;
  /** The most lines shown; 0 is as many as the text needs. */
  maxLines?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** The title of a part of the screen. Screen readers jump from one to the next. */
  isHeading?: boolean;
}

/** The text of the whole app. */
export const TextLabel = ({ text = '', style, maxLines = 0, containerStyle, isHeading }: TextLabelProps) => {
  const label = (
    <Text {...(isHeading && heading)} style={[styles.text, style]} numberOfLines={maxLines} ellipsizeMode="tail">
      {text}
    </Text>
  );
  return containerStyle ? <View style={containerStyle}>{label}</View> : label;
};

/** Below the screen's own title. A phone knows no levels. */
const heading: object = { role: 'heading', 'aria-level': 2 };

const styles = StyleSheet.create({
  text: {
    flexShrink: 0,
    fontSize: AppTheme.largeTextSize,
    fontFamily: AppTheme.appRegularFont,
    color: AppTheme.primaryTextColor,
    backgroundColor: AppColors.transparent,
    textAlignVertical: 'center',
  },
});
