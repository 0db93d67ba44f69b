import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from './AppTheme';

interface TextLabelProps {
  text?: string;
  style?: StyleProp<TextStyle>;
  /** Maximum number of lines; 0 means no limit. */
  maxLines?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Marks the text as the title of a section. Screen readers jump from one heading to the next. */
  isHeading?: boolean;
}

/** The app's standard text. */
export const TextLabel = ({ text = '', style, maxLines = 0, containerStyle, isHeading }: TextLabelProps) => {
  const label = (
    <Text {...(isHeading && heading)} style={[styles.text, style]} numberOfLines={maxLines} ellipsizeMode="tail">
      {text}
    </Text>
  );
  return containerStyle ? <View style={containerStyle}>{label}</View> : label;
};

/** The screen's own title is level 1. Only browsers know levels. */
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
