import { Component, type ReactNode, useContext, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { platformFeatures } from '@/platform/platformFeatures';
import { AppColors } from '@/resources/AppColors';
import { darkViewStyle } from '@/ui/theme/commonStyles';
import { KeyboardTop, useSheetHeight } from './AboveKeyboard';
import { Backdrop } from './Backdrop';
import { SearchableSheet } from './searchableSheet';
import { useOverlay } from './useOverlay';

const MAX_HEIGHT = 0.75;
const SLIDE_MS = 500;

interface BottomSheetProps {
  /** Read by screen readers when the sheet opens. */
  label: string;
  /** A view that holds a long list needs `flexShrink: 1`, or the list overflows the sheet. */
  children?: ReactNode;
  /**
   * How many points the sheet is shifted down while open and while closed. If the sheet is higher than the second
   * value, its top stays visible while closed.
   */
  transformOutputRange?: [open: number, closed: number];
  style?: StyleProp<ViewStyle>;
  /** Called instead of closing the sheet when the user presses the backdrop or the back key. */
  onClickClose?: () => void;
}

interface State {
  isOpen: boolean;
  /** Closed, with the closing animation finished. */
  isDown: boolean;
}

/**
 * A sheet that slides up over the dimmed screen and keeps its content while closed. Render it last in the screen's root
 * view.
 */
export class BottomSheet extends Component<BottomSheetProps, State> {
  override state: State = { isOpen: false, isDown: true };

  private position = new Animated.Value(1);

  openSheet = () => {
    this.setState({ isOpen: true, isDown: false });
    this.slideTo(0);
  };

  closeSheet = () => {
    this.setState({ isOpen: false });
    this.slideTo(1, () => this.setState({ isDown: true }));
  };

  override render() {
    const { onClickClose = this.closeSheet, ...props } = this.props;
    return <SheetLayer {...props} {...this.state} onClose={onClickClose} position={this.position} />;
  }

  private slideTo(toValue: 0 | 1, onArrival?: () => void) {
    Animated.timing(this.position, {
      toValue,
      duration: SLIDE_MS,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: platformFeatures.nativeAnimation,
    }).start(({ finished }) => finished && onArrival?.());
  }
}

interface SheetLayerProps extends Omit<BottomSheetProps, 'onClickClose'>, State {
  onClose: () => void;
  position: Animated.Value;
}

const SheetLayer = ({
  label,
  children,
  transformOutputRange,
  style,
  isOpen,
  isDown,
  onClose,
  position,
}: SheetLayerProps) => {
  const window = useWindowDimensions();
  const sheet = useRef<View>(null);
  useOverlay(isOpen, onClose, { isInView: useContext(ScreenShown), opensWithin: SLIDE_MS, panel: sheet });

  const [isSearchable, setSearchable] = useState(false);
  const maxHeight = useSheetHeight(MAX_HEIGHT);

  const outputRange = transformOutputRange ?? [0, window.height * MAX_HEIGHT];
  const { height } = StyleSheet.flatten(style) ?? {};
  const isTyping = useContext(KeyboardTop) < Infinity;
  // Whether the top of the closed sheet stays visible. While the keyboard is open, it would leave hardly any room for
  // search results.
  const staysInView =
    !isTyping && transformOutputRange !== undefined && typeof height === 'number' && height > outputRange[1];

  const isSeen = isOpen || !isDown;
  return (
    <View style={[styles.layer, isSeen && [styles.openLayer, { top: -window.height }]]}>
      {isSeen && (
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            { opacity: position.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }) },
            !isOpen && styles.passed,
          ]}
        >
          <Backdrop onPress={onClose} style={darkViewStyle} />
        </Animated.View>
      )}
      <Animated.View
        aria-label={isOpen ? label : undefined}
        aria-modal={isOpen || undefined}
        ref={sheet}
        role={isOpen ? 'dialog' : undefined}
        style={[
          styles.sheet,
          { maxHeight },
          isSearchable && { height: maxHeight },
          style,
          isDown && !staysInView && styles.hidden,
          { transform: [{ translateY: position.interpolate({ inputRange: [0, 1], outputRange }) }] },
        ]}
        tabIndex={-1}
      >
        <SearchableSheet value={setSearchable}>{children}</SearchableSheet>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    overflow: 'hidden',
    pointerEvents: 'box-none',
    elevation: 7,
    zIndex: 7,
  },
  passed: { pointerEvents: 'none' },
  // Also covers the header above the screen.
  openLayer: { elevation: 9, zIndex: 9 },
  sheet: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: '100%',
    backgroundColor: AppColors.white,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: -2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation: 9,
    zIndex: 9,
    // The sheet gets the focus when it opens, but it is not a control, so it needs no outline.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  // Also hides the content from the Tab key and from screen readers.
  hidden: { display: 'none' },
});
