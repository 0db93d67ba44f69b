import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';

/** The app of Expo's template, to measure what the framework itself costs. */
const App = () => (
  <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
    <Text>Open up App.js to start working on your app!</Text>
  </View>
);

registerRootComponent(App);
