import { type ReactNode, type Ref, useContext, useRef } from 'react';
import { type GestureResponderEvent, Pressable, type PressableProps, StyleSheet, type View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { FocusReturn, isSecondTap, keepFieldFocus, useMinTouchArea } from '@/platform/touch';

export interface TouchableProps extends Omit<PressableProps, 'children' | 'hitSlop' | 'onLayout' | 'onPress'> {
  ref?: Ref<View>;
  onPress?: () => void;
  /**
   * For buttons that users tap in quick succession, such as "+" and "-". Other buttons ignore the second tap of a
   * double tap, which would open the same screen twice.
   */
  everyTap?: boolean;
  /** Opacity of the widget while it is pressed. */
  activeOpacity?: number;
  children?: ReactNode;
}

/**
 * The base of every pressable widget. Its touch area is large enough for a finger, even around a small icon. Pressing
 * it does not take the focus away from the text field in which the user is typing.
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
    const now = performance.now();
    const isSecond = isSecondTap(event, now - lastPress.current);
    lastPress.current = now;
    // A second press can arrive before the next render. It is ignored if the first one has left the screen.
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
