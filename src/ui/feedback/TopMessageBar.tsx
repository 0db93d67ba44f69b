import { once } from 'es-toolkit';
import { Component, useContext, useEffect } from 'react';
import { Animated, Dimensions, Easing, StyleSheet, Text } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { announce } from '@/platform/announce';
import { showAlert } from '@/platform/showAlert';
import { platformFeatures } from '@/platform/platformFeatures';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

const SLIDE_MS = 500;
const STAY_MS = 1000;
/** Added to `STAY_MS` for each letter, so that the user has time to read a long message. */
const READING_MS_PER_LETTER = 50;
/** Longer messages are shown in a dialog, which stays until the user closes it. */
const MOST_LETTERS = 120;

interface State {
  message: string;
  isInView: boolean;
  /**
   * Height of the current message. The bar slides by this distance: most of a longer slide would happen off the screen.
   */
  height: number;
}

type Show = (message: string, onHide?: () => void) => void;

/** The message bars of all open screens. `isSeen` says whether the user sees the screen. */
const bars = new Set<{ isSeen: () => boolean; show: Show }>();

/** Milliseconds after which a message in `waiting` is no longer worth showing. */
const NEWS_MS = 5000;

/** A message that arrived while the visible screen had no message bar. The next screen with one shows it. */
let waiting: { message: string; since: number } | undefined;

/** Shows a message on the screen that is visible now. The screen that reports the message may have closed already. */
export const showMessageInView = (message: string, onHide?: () => void): void => {
  const bar = [...bars].findLast(({ isSeen }) => isSeen());
  if (bar) return bar.show(message, onHide);
  waiting = { message, since: Date.now() };
  onHide?.();
};

const MessageBarRegistration = ({ show }: { show: Show }) => {
  const isSeen = useContext(ScreenShown);
  useEffect(() => {
    const bar = { isSeen, show };
    bars.add(bar);
    if (waiting && isSeen()) {
      if (Date.now() - waiting.since < NEWS_MS) show(waiting.message);
      waiting = undefined;
    }
    return () => void bars.delete(bar);
  }, [isSeen, show]);
  return null;
};

/**
 * Slides a short message down from the top edge, and back up after a moment or when the user taps it. A new message
 * replaces the current one, whose `onHide` is still called. Render the bar last in the screen's root view.
 */
export class TopMessageBar extends Component<object, State> {
  override state: State = { message: '', isInView: false, height: Dimensions.get('window').height };

  private position = new Animated.Value(0);

  private messages = 0;

  /** Hides the current message at once. Called when the user taps it. */
  private hideNow?: () => void;

  /** `onHide` runs after about two seconds, or when the user taps the message. The screen may have closed by then. */
  showMessageBar = (message: string | undefined, onHide?: () => void) => {
    if (message && message.length > MOST_LETTERS) {
      showAlert('', message);
      onHide?.();
      return;
    }
    this.messages += 1;
    const turn = this.messages;
    this.setState(
      (state) => ({ message: message ?? state.message, isInView: true }),
      () => {
        announce(this.state.message);
        // With `onHide`, the caller is waiting for the message to disappear, so a long text gets no extra time.
        const stay = STAY_MS + (onHide ? 0 : this.state.message.length * READING_MS_PER_LETTER);
        // This callback also runs if a newer message interrupts the slide, so that `onHide` is always called.
        this.slideTo(1, () => {
          const hide = once(() => this.end(turn, onHide));
          setTimeout(hide, stay);
          if (turn === this.messages) this.hideNow = hide;
        });
      },
    );
  };

  override render() {
    const { message, isInView, height } = this.state;
    const translateY = this.position.interpolate({ inputRange: [0, 1], outputRange: [-height, 0] });
    return (
      <Animated.View
        accessibilityLiveRegion="assertive"
        role="alert"
        style={[styles.bar, { transform: [{ translateY }] }]}
      >
        <MessageBarRegistration show={this.showMessageBar} />
        {isInView && (
          <Text
            onLayout={({ nativeEvent }) => this.setState({ height: nativeEvent.layout.height })}
            onPress={() => this.hideNow?.()}
            style={styles.text}
          >
            {message}
          </Text>
        )}
      </Animated.View>
    );
  }

  /** Slides the bar up, unless a newer message has replaced this one. */
  private end(turn: number, onHide?: () => void) {
    if (turn === this.messages) this.slideTo(0, () => this.leave(turn, onHide));
    else onHide?.();
  }

  /** Keeps the text of a newer message, which may have arrived just before the bar was up. */
  private leave(turn: number, onHide?: () => void) {
    if (turn === this.messages) this.setState({ isInView: false });
    onHide?.();
  }

  private slideTo(toValue: 0 | 1, onEnd: () => void) {
    Animated.timing(this.position, {
      toValue,
      duration: SLIDE_MS,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: platformFeatures.nativeAnimation,
    }).start(onEnd);
  }
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: '#1c1a1a',
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation: 9,
    zIndex: 9,
  },
  text: {
    paddingVertical: 15,
    paddingHorizontal: 20,
    color: AppColors.white,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
  },
});
