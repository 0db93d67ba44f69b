import { Component } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { createAppStore } from './createAppStore';
import { AppNavigator } from './navigators/AppNavigator';

export class App extends Component {
  override state = { store: createAppStore() };

  override render() {
    return (
      <SafeAreaProvider>
        <Provider store={this.state.store}>
          <AppNavigator />
        </Provider>
      </SafeAreaProvider>
    );
  }
}
