import { StatusBar } from 'react-native';

/** White icons on a status bar in the theme colour. Every header renders it first. */
export const AppStatusBar = () => <StatusBar barStyle="light-content" />;
