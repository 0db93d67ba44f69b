import { type ReactNode, useState } from 'react';
import {
  Animated,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { useProgress } from '@/ui/theme/useProgress';

/** Colours of the line under a field, without and with the focus. */
const REST_GREY = '#9E9E9E';
const FOCUS_GREY = '#616161';

/** Height of a one-line label at the normal text size, and the gap between the label and the text below it. */
const LABEL_HEIGHT = 17;
const GAP = 3;

interface FieldFrameProps {
  label: string;
  labelSize?: number;
  labelColor?: ColorValue;
  /** An empty field shows its label in place of the text, a filled one above it. */
  isFilled: boolean;
  isFocused?: boolean;
  hasError?: boolean;
  /** Colours of the line without and with the focus. An error overrides both. */
  lineColor?: ColorValue;
  focusColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  /** Renders the field's content in the given text style. */
  children: (fieldText: StyleProp<TextStyle>) => ReactNode;
}

/** The floating label and the line that text fields, date fields and drop-downs have in common. */
export const FieldFrame = ({
  label,
  labelSize = AppTheme.largeTextSize,
  labelColor = AppTheme.floatingLabelColor,
  isFilled,
  isFocused = false,
  hasError = false,
  lineColor = REST_GREY,
  focusColor = FOCUS_GREY,
  style,
  children,
}: FieldFrameProps) => {
  // The label's height depends on the phone's text size. It is estimated for the first render and then measured.
  const { fontScale } = useWindowDimensions();
  const [measured, setMeasured] = useState<number>();
  const labelHeight = measured ?? Math.round(LABEL_HEIGHT * fontScale);
  const textTop = labelHeight + GAP;

  const floating = useProgress(isFilled || isFocused);
  const focus = useProgress(isFocused);
  const labelTop = floating.interpolate({ inputRange: [0, 1], outputRange: [textTop, 0] });

  return (
    <View style={[styles.frame, style]}>
      <View>
        <Animated.View
          aria-hidden
          // A field without a label keeps the estimated height, so that its text lines up with that of neighbouring
          // fields.
          onLayout={({ nativeEvent: { layout } }) => label && setMeasured(Math.round(layout.height))}
          style={[styles.label, { transform: [{ translateY: labelTop }] }]}
        >
          <Animated.Text numberOfLines={1} style={[styles.labelText, { fontSize: labelSize, color: labelColor }]}>
            {label}
          </Animated.Text>
        </Animated.View>
        {/* At least 44 points high, for a finger, and never lower than a line of text, even if the field is empty. */}
        {children([styles.text, { paddingTop: textTop, minHeight: Math.max(44, textTop + labelHeight + 2 * GAP) }])}
      </View>
      <View style={[styles.line, { backgroundColor: hasError ? AppTheme.errorTextColor : lineColor }]} />
      <Animated.View
        style={[
          styles.focusLine,
          { backgroundColor: hasError ? AppTheme.errorTextColor : focusColor, opacity: focus },
          { transform: [{ scaleX: focus }] },
        ]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { justifyContent: 'flex-end' },
  text: {
    paddingBottom: 2 * GAP,
    paddingHorizontal: 0,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
    color: AppTheme.primaryTextColor,
  },
  label: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 1, pointerEvents: 'none' },
  labelText: { fontFamily: AppTheme.appRegularFont, fontWeight: '400' },
  line: { height: 1 },
  focusLine: { position: 'absolute', right: 0, bottom: 0, left: 0, height: 2 },
});
