import { StatusBar } from 'react-native';

/** White signs in the phone's status bar, which stands on the theme colour; comes first in every header. */
export const AppStatusBar = () => <StatusBar barStyle="light-content" />;
