import { setStringAsync } from 'expo-clipboard';

export const copyToClipboard = (text = ''): void => {
  setStringAsync(text).catch((failure) => console.warn('Copying failed', failure));
};
