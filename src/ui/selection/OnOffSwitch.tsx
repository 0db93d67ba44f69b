import { useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { useProgress } from '@/ui/theme/useProgress';

const CIRCLE = 18;
const WIDTH = 2 * CIRCLE;
const OFFSET = 2;

interface OnOffSwitchProps {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  trueStateBGColor?: string;
  falseStateBGColor?: string;
  trueStateCircleColor?: string;
  falseStateCircleBGColor?: string;
  /** Shows "On" inside the switch while it is on. */
  renderActiveText?: boolean;
  accessibilityLabel?: string;
}

export const OnOffSwitch = ({
  value = false,
  onValueChange,
  disabled = false,
  trueStateBGColor = AppTheme.lightPrimaryAppColor,
  falseStateBGColor = AppColors.lightGray,
  trueStateCircleColor = AppTheme.primaryAppColor,
  falseStateCircleBGColor = AppColors.white,
  renderActiveText = false,
  accessibilityLabel,
}: OnOffSwitchProps) => {
  // The switch moves as soon as it is pressed, and back if the caller keeps the old value.
  const [pressedTo, setPressedTo] = useState<boolean>();
  // `false`, because the native driver cannot animate colours.
  const position = useProgress(pressedTo ?? value, false, () => setPressedTo(undefined));

  const flip = () => {
    if (disabled) return;
    onValueChange?.(!value);
    setPressedTo(!value);
  };

  const between = (off: string, on: string) => position.interpolate({ inputRange: [0, 1], outputRange: [off, on] });

  return (
    <Touchable
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      aria-checked={value}
      disabled={disabled}
      everyTap
      onPress={flip}
      style={styles.area}
    >
      <View style={styles.switch}>
        <Animated.View style={[styles.bar, { backgroundColor: between(falseStateBGColor, trueStateBGColor) }]}>
          {renderActiveText && value && (
            <Text allowFontScaling={false} style={styles.activeText}>
              On
            </Text>
          )}
        </Animated.View>
        <Animated.View
          style={[
            styles.circle,
            {
              backgroundColor: between(falseStateCircleBGColor, trueStateCircleColor),
              left: position.interpolate({ inputRange: [0, 1], outputRange: [-OFFSET, WIDTH - CIRCLE + OFFSET] }),
            },
          ]}
        />
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  area: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  switch: { width: WIDTH, height: CIRCLE, marginHorizontal: OFFSET, justifyContent: 'center' },
  bar: { height: 14, justifyContent: 'center', borderRadius: 7 },
  activeText: { marginLeft: 4, fontFamily: AppTheme.appMediumFont, fontSize: 9, color: AppColors.white },
  circle: {
    position: 'absolute',
    width: CIRCLE,
    height: CIRCLE,
    borderWidth: 0.5,
    borderRadius: CIRCLE / 2,
    borderColor: AppColors.lightGray,
  },
});
