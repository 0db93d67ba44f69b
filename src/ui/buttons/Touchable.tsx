import { type ReactNode, type Ref, useContext, useRef } from 'react';
import { type GestureResponderEvent, Pressable, type PressableProps, StyleSheet, type View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { FocusReturn, isSecondTap, keepFieldFocus, useMinTouchArea } from '@/platform/touch';

export interface TouchableProps extends Omit<PressableProps, 'children' | 'hitSlop' | 'onLayout' | 'onPress'> {
  ref?: Ref<View>;
  onPress?: () => void;
  /**
   * Counts every tap, for buttons that are tapped quickly, like "+" and "-". Elsewhere a double tap counts once, as it
   * would open the same screen twice.
   */
  everyTap?: boolean;
  /** Its opacity while it is pressed. */
  activeOpacity?: number;
  children?: ReactNode;
}

/**
 * The base of every widget that takes presses. However small it looks, its touch area is large enough for a finger.
 * Pressing it leaves the focus in the field where the user is typing.
 */
export const Touchable = ({
  onPress,
  everyTap = false,
  activeOpacity = 0.6,
  style,
  children,
  ...props
}: TouchableProps) => {
  const lastPress = useRef(-Infinity);
  const minTouchArea = useMinTouchArea();
  const isInView = useContext(ScreenShown);

  const press = (event: GestureResponderEvent) => {
    const now = Date.now();
    const isSecond = isSecondTap(event, now - lastPress.current);
    lastPress.current = now;
    // Two presses can arrive before the next render. If the first one has left the screen, the second is dropped.
    if (isInView() && (everyTap || !isSecond)) onPress?.();
  };

  return (
    <Pressable
      {...keepFieldFocus}
      {...minTouchArea}
      {...props}
      onPress={press}
      style={(state) => [
        props.disabled && !props['aria-busy'] && styles.disabled,
        typeof style === 'function' ? style(state) : style,
        state.pressed && { opacity: activeOpacity },
      ]}
    >
      {children}
      {props['aria-busy'] && <FocusReturn />}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
});
