import { Component, type ErrorInfo, useSyncExternalStore } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { crashReporter } from '@/platform/crashReporter';
import { raisedAlerts, showAlert } from '@/platform/showAlert';
import { isTapShieldUp } from '@/platform/tapShield';
import { AppColors } from '@/resources/AppColors';
import { createAppStore } from './createAppStore';
import { failureButtons, failureText, FailureView } from './FailureView';
import { AppNavigator } from './navigators/AppNavigator';
import { lazyOverlay, lazyView } from './navigators/lazyView';
import { PushNotificationHandler } from './PushNotificationHandler';

const DialogHost = lazyOverlay(async () => (await import('@/ui/sheets/DialogHost')).DialogHost);

/** All shared widgets on one page, for those who build the app: the address `?gallery` shows it. */
const Gallery =
  __DEV__ && globalThis.location?.search === '?gallery'
    ? lazyView(async () => (await import('./gallery/WidgetGallery')).WidgetGallery)
    : undefined;

/** Phones draw their alerts themselves; elsewhere the first one brings the code that draws them. */
const Alerts = () => {
  const alerts = useSyncExternalStore(raisedAlerts.subscribe, raisedAlerts.current);
  return <DialogHost isOpen={alerts.length > 0} onClose={raisedAlerts.dismissAll} />;
};

interface State {
  hasFailed: boolean;
  details: string;
}

export class App extends Component<object, State> {
  override state: State = { hasFailed: false, details: '' };

  /** Lives as long as the app is mounted: drawing anew keeps it. */
  private store = createAppStore();

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: Error, info: ErrorInfo) {
    console.error('Render failure', info.componentStack);
    console.error('Render failure', error);
    const details = JSON.stringify(info);
    crashReporter.recordError(error);
    crashReporter.log(details);
    this.setState({ details });
    // Only phones show it. A browser's alerts are drawn by the interface that has just failed.
    showAlert('', failureText, failureButtons(details));
  }

  override render() {
    return (
      <SafeAreaProvider initialMetrics={initialWindowMetrics ?? noInsets}>
        <SafeAreaView edges={['top']} style={styles.statusBar}>
          <StatusBar barStyle="light-content" />
        </SafeAreaView>
        {/* What lies below measures only what the strip above has left over. */}
        <SafeAreaProvider>
          <SafeAreaView edges={['bottom']} onStartShouldSetResponderCapture={isTapShieldUp} style={styles.screens}>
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
  // Phones draw the app to the edge: the ground of their status bar is this strip, one with the headers below it.
  statusBar: { backgroundColor: AppColors.themeColor },
  // Behind it lies the window, which is dark on phones with a dark theme.
  screens: { flex: 1, backgroundColor: AppColors.white },
});
