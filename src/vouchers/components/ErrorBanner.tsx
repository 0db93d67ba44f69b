import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** Stands over the sections of a voucher, however far they are scrolled, and says why it was not saved. */
export const ErrorBanner = ({ text }: { text: string }) => (
  <View role="alert" style={styles.banner}>
    <TextLabel style={styles.text} text={text} />
  </View>
);

const styles = StyleSheet.create({
  banner: { paddingHorizontal: AppTheme.edge, paddingVertical: 10, backgroundColor: AppTheme.errorTextColor },
  text: { color: AppColors.white, fontSize: AppTheme.mediumTextSize },
});
