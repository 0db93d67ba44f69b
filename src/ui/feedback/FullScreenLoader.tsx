import { Component, useContext, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { announce } from '@/platform/announce';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { beginWaiting, SLOW_RESPONSE_MS, type Wait } from '@/services/waiting';
import { useOverlay } from '@/ui/sheets/useOverlay';
import { AppTheme } from '@/ui/theme/AppTheme';
import { StopWaiting } from './StopWaiting';

interface Props {
  /** Shown until `showLoader` or `setMessage` gives another text. */
  message?: string;
}

interface State {
  loaderMessage: string;
  visibility: boolean;
}

/** Dims the screen and blocks all touches while a request runs. Render it last in the screen's root view. */
export class FullScreenLoader extends Component<Props, State> {
  override state: State = { loaderMessage: this.props.message ?? AppStrings.pleaseWait, visibility: false };

  private wait?: Wait;

  override componentWillUnmount() {
    this.wait?.end();
  }

  showLoader = (message?: string) => {
    this.wait ??= beginWaiting();
    this.setState(({ loaderMessage }) => ({ loaderMessage: message ?? loaderMessage, visibility: true }));
  };

  hideLoader = () => {
    this.wait?.end();
    this.wait = undefined;
    this.setState({ visibility: false });
  };

  setMessage = (loaderMessage: string) => this.setState({ loaderMessage });

  override render() {
    const { loaderMessage, visibility } = this.state;
    return visibility ? <Loader message={loaderMessage} onStop={this.stop} /> : null;
  }

  private stop = () => {
    this.wait?.stop();
    this.hideLoader();
  };
}

const Loader = ({ message, onStop }: { message: string; onStop: () => void }) => {
  const { width, height } = useWindowDimensions();
  const [isLong, setIsLong] = useState(false);
  const card = useRef<View>(null);
  // The view below only blocks touches. This keeps the keyboard and the back key from reaching the screen beneath.
  useOverlay(true, () => isLong && onStop(), { isInView: useContext(ScreenShown), panel: card });
  useEffect(() => announce(message), [message]);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), SLOW_RESPONSE_MS);
    return () => clearTimeout(timer);
  }, []);
  // Starts above the root view, to cover the screen's header as well: its buttons must not react to touches either.
  return (
    <View onStartShouldSetResponder={() => true} style={[styles.layer, { top: -height }]}>
      <View
        accessibilityLiveRegion="polite"
        ref={card}
        role="status"
        style={[styles.card, { width: width * 0.7, marginTop: height + height / 3 }]}
        tabIndex={-1}
      >
        <ActivityIndicator aria-hidden color={AppColors.textGray} size="large" />
        <View style={styles.texts}>
          <Text style={styles.text}>{message}</Text>
          {isLong && <StopWaiting onPress={onStop} />}
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    elevation: 10,
    zIndex: 10,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 20,
    borderRadius: 2,
    backgroundColor: AppColors.white,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation: 7,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  texts: { flexShrink: 1, marginLeft: 20 },
  text: {
    color: AppTheme.primaryTextColor,
    fontFamily: AppTheme.appBoldFont,
    fontSize: AppTheme.largeTextSize,
  },
});
