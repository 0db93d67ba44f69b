import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';

/** What the framework itself costs: the app that its template starts with. */
const App = () => (
  <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
    <Text>Open up App.js to start working on your app!</Text>
  </View>
);

registerRootComponent(App);
