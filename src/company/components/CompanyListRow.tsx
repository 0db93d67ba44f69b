import { StyleSheet, TouchableHighlight, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { isWaitingForApproval } from '../isWaitingForApproval';
import type { Company } from '../types';

interface CompanyListRowProps {
  data: Company;
  onCompanySelect?: (company: Company) => void;
  isCurrentCompany?: boolean;
}

export const CompanyListRow = ({ data, onCompanySelect, isCurrentCompany }: CompanyListRowProps) => {
  const { name, address, city, state } = data;
  return (
    <TouchableHighlight
      accessibilityRole="button"
      onPress={() => onCompanySelect?.(data)}
      underlayColor={AppColors.transparent}
    >
      <View style={styles.row}>
        <View style={styles.texts}>
          <View style={styles.firstLine}>
            <TextLabel containerStyle={styles.shrink} maxLines={2} style={styles.name} text={name} />
            {isWaitingForApproval(data) && (
              <TextLabel containerStyle={styles.badge} style={styles.badgeText} text="Request pending" />
            )}
          </View>
          <TextLabel maxLines={1} style={styles.address} text={[address, city, state].filter(Boolean).join(', ')} />
        </View>
        {isCurrentCompany && <View accessibilityLabel="Current company" accessible style={styles.dot} />}
        <Picture resizeMode="contain" source={AppImages.RIGHT_ARROW} style={styles.arrow} />
      </View>
    </TouchableHighlight>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 80,
    paddingVertical: 8,
    paddingHorizontal: AppTheme.edge,
  },
  texts: { flex: 1 },
  firstLine: { flexDirection: 'row', alignItems: 'center' },
  shrink: { flexShrink: 1 },
  name: { color: AppColors.black, fontSize: 16 },
  badge: {
    marginLeft: 8,
    paddingVertical: 3,
    paddingHorizontal: 10,
    backgroundColor: 'rgb(238,238,238)',
    borderRadius: 15,
  },
  badgeText: { color: AppColors.textGray, fontSize: 12 },
  address: { marginTop: 4, color: AppColors.textGray, fontSize: 13 },
  dot: { width: 14, height: 14, marginLeft: 8, backgroundColor: AppColors.themeColor, borderRadius: 7 },
  arrow: { width: 30, height: 15 },
});
