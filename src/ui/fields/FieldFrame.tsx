import type { ReactNode } from 'react';
import { Animated, type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { useProgress } from '@/ui/theme/useProgress';

const TEXT_TOP = 20;

interface FieldFrameProps {
  label: string;
  labelSize?: number;
  labelColor?: ColorValue;
  /** An empty field shows its label in place of the text, any other one above it. */
  isFilled: boolean;
  isFocused?: boolean;
  lineColor: ColorValue;
  focusColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  /** What the field shows, in the style `fieldText`. */
  children: ReactNode;
}

/** The floating label and the line that text fields, date fields and drop-downs have in common. */
export const FieldFrame = ({
  label,
  labelSize = AppTheme.largeTextSize,
  labelColor = AppTheme.floatingLabelColor,
  isFilled,
  isFocused = false,
  lineColor,
  focusColor = lineColor,
  style,
  children,
}: FieldFrameProps) => {
  const floating = useProgress(isFilled || isFocused);
  const focus = useProgress(isFocused);
  const labelTop = floating.interpolate({ inputRange: [0, 1], outputRange: [TEXT_TOP, 0] });

  return (
    <View style={[styles.frame, style]}>
      <View>
        {children}
        <Animated.View aria-hidden style={[styles.label, { transform: [{ translateY: labelTop }] }]}>
          <Animated.Text numberOfLines={1} style={[styles.labelText, { fontSize: labelSize, color: labelColor }]}>
            {label}
          </Animated.Text>
        </Animated.View>
      </View>
      <View style={[styles.line, { backgroundColor: lineColor }]} />
      <Animated.View
        style={[styles.focusLine, { backgroundColor: focusColor, opacity: focus, transform: [{ scaleX: focus }] }]}
      />
    </View>
  );
};

export const { fieldText } = StyleSheet.create({
  fieldText: {
    // An empty text keeps its line.
    minHeight: TEXT_TOP + 23,
    paddingTop: TEXT_TOP,
    paddingBottom: 6,
    paddingHorizontal: 0,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
    color: AppTheme.primaryTextColor,
  },
});

const styles = StyleSheet.create({
  frame: { justifyContent: 'flex-end' },
  label: { position: 'absolute', top: 0, right: 0, left: 0, pointerEvents: 'none' },
  labelText: { fontFamily: AppTheme.appRegularFont, fontWeight: '400' },
  line: { height: 1 },
  focusLine: { position: 'absolute', right: 0, bottom: 0, left: 0, height: 2 },
});
