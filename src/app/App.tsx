import { Component, type ErrorInfo, useSyncExternalStore } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { crashReporter } from '@/platform/crashReporter';
import { renderNow } from '@/platform/renderNow';
import { raisedAlerts, showAlert } from '@/platform/showAlert';
import { isTapShieldUp } from '@/platform/tapShield';
import { AppColors } from '@/resources/AppColors';
import { createAppStore } from './createAppStore';
import { failureButtons, failureText, FailureView } from './FailureView';
import { AppNavigator } from './navigators/AppNavigator';
import { lazyOverlay, lazyView } from './navigators/lazyView';
import { PushNotificationHandler } from './PushNotificationHandler';

const DialogHost = lazyOverlay(async () => (await import('@/ui/sheets/DialogHost')).DialogHost);

/** All shared widgets on one page, for developers. Open the app with `?gallery` to see it. */
const Gallery =
  __DEV__ && globalThis.location?.search === '?gallery'
    ? lazyView(async () => (await import('./gallery/WidgetGallery')).WidgetGallery)
    : undefined;

/** Phones show alerts themselves. In browsers the app draws them, with code that is loaded after the start. */
const Alerts = () => {
  const alerts = useSyncExternalStore(raisedAlerts.subscribe, raisedAlerts.current);
  return <DialogHost isOpen={alerts.length > 0} onClose={raisedAlerts.dismissAll} />;
};

/** Called before each touch reaches what is under the finger. Returns whether to ignore the touch. */
const startTouch = () => {
  renderNow();
  return isTapShieldUp();
};

interface State {
  hasFailed: boolean;
  details: string;
}

export class App extends Component<object, State> {
  override state: State = { hasFailed: false, details: '' };

  /** Created once, so that it survives re-renders. */
  private store = createAppStore();

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: Error, info: ErrorInfo) {
    console.error('Render failure', info.componentStack);
    console.error('Render failure', error);
    const details = JSON.stringify(info);
    crashReporter.recordError(error);
    crashReporter.log(details);
    this.setState({ details });
    // Only phones can show this. In a browser, alerts are part of the interface that has just failed.
    showAlert('', failureText, failureButtons(details));
  }

  override render() {
    return (
      <SafeAreaProvider initialMetrics={initialWindowMetrics ?? noInsets}>
        <SafeAreaView edges={['top']} style={styles.statusBar}>
          <StatusBar barStyle="light-content" />
        </SafeAreaView>
        {/* A second provider, so that the screens measure only the space below the status bar. */}
        <SafeAreaProvider>
          <SafeAreaView edges={['bottom']} onStartShouldSetResponderCapture={startTouch} style={styles.screens}>
            {this.state.hasFailed ? <FailureView details={this.state.details} /> : this.renderApp()}
          </SafeAreaView>
        </SafeAreaProvider>
      </SafeAreaProvider>
    );
  }

  private renderApp() {
    return (
      <Provider store={this.store}>
        {Gallery ? <Gallery /> : <AppNavigator />}
        <Alerts />
        <PushNotificationHandler />
      </Provider>
    );
  }
}

const noInsets = { frame: { x: 0, y: 0, width: 0, height: 0 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

const styles = StyleSheet.create({
  // Phones draw the app up to the edge of the display. This strip is the background of their status bar, in the colour
  // of the headers below it.
  statusBar: { backgroundColor: AppColors.themeColor },
  // Hides the window behind it, which is dark on phones with a dark theme.
  screens: { flex: 1, backgroundColor: AppColors.white },
});
