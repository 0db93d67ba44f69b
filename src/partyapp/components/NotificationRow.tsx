import { StyleSheet, Text } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import type { ShareStatus } from '@/services/shares';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { timeSince } from '@/utils/timeSince';

interface NotificationRowProps {
  notification: ShareStatus;
  businessName: string;
  onPress: (notification: ShareStatus) => void;
}

const textOf = ({ contentType, metaData }: ShareStatus, businessName: string): string => {
  if (contentType === 'Voucher') return `${businessName} created a voucher ${metaData?.voucherNo ?? ''} against you`;
  return contentType === 'PartyStatement' ? `${businessName} shared account statement with you` : '';
};

/** What a business has shared, and how long ago. */
export const NotificationRow = ({ notification, businessName, onPress }: NotificationRowProps) => (
  <Touchable accessibilityRole="button" onPress={() => onPress(notification)} style={styles.row}>
    <Text style={styles.text}>{textOf(notification, businessName)}</Text>
    <Text style={styles.time}>{` - ${timeSince(notification.createdAt)}`}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 60,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
    backgroundColor: AppColors.white,
  },
  text: { flex: 1, color: AppColors.black, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize },
  time: {
    color: AppColors.textGray,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.mediumTextSize,
    ...AppTheme.italic,
  },
});
