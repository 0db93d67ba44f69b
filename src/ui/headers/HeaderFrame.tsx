import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { AppColors } from '@/resources/AppColors';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';

interface HeaderFrameProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The bar behind every header; its colour also fills the area around the notch. */
export const HeaderFrame = ({ children, style }: HeaderFrameProps) => (
  <SafeAreaView edges={['top', 'left', 'right']} style={styles.safeArea}>
    <View style={[styles.bar, style]}>
      <AppStatusBar />
      {children}
    </View>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  safeArea: { backgroundColor: AppColors.themeColor },
  // Grows with a title in large text.
  bar: { minHeight: 55, flexDirection: 'row', alignItems: 'center', backgroundColor: AppColors.themeColor },
});
