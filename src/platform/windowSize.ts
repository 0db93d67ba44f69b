import { Dimensions } from 'react-native';

/** The app's window as it is now; a component that must follow a rotation uses `useWindowDimensions`. */
export const getScreenWidth = (): number => Dimensions.get('window').width;

export const getScreenHeight = (): number => Dimensions.get('window').height;

export const getScreenHeightWithPerc = (percentage = 100): number => (getScreenHeight() / 100) * percentage;
