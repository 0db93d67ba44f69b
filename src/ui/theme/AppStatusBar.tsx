import { StatusBar, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';

/** Turns the phone's status bar to the theme colour; stands first in every header. */
export const AppStatusBar = () => (
  <View style={styles.strip}>
    <StatusBar backgroundColor={AppColors.themeColor} barStyle="light-content" />
  </View>
);

const styles = StyleSheet.create({
  strip: { backgroundColor: 'black' },
});
