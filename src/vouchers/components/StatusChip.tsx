import { StyleSheet, Text } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { startCase } from '@/utils/format';

/** A status such as "Paid" or "Unpaid" on a coloured background. */
export const StatusChip = ({ status }: { status: string }) => (
  <Text style={[chipStyle, status.toUpperCase() === 'PAID' ? styles.paid : styles.unpaid]}>{startCase(status)}</Text>
);

const styles = StyleSheet.create({
  chip: {
    overflow: 'hidden',
    minWidth: 62,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 3,
    color: AppColors.white,
    fontFamily: AppTheme.appMediumFont,
    fontSize: 12,
    textAlign: 'center',
  },
  paid: { backgroundColor: AppColors.lightGreen },
  unpaid: { backgroundColor: AppColors.unpaid },
});

export const chipStyle = styles.chip;
