import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** Shows an error, such as why a voucher was not saved. Stays visible above the sections while they scroll. */
export const ErrorBanner = ({ text }: { text: string }) => (
  <View role="alert" style={styles.banner}>
    <TextLabel style={styles.text} text={text} />
  </View>
);

const styles = StyleSheet.create({
  banner: { paddingHorizontal: AppTheme.edge, paddingVertical: 10, backgroundColor: AppTheme.errorTextColor },
  text: { color: AppColors.white, fontSize: AppTheme.mediumTextSize },
});
