import { StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Branch } from '../types';

interface BranchRowProps {
  branch: Branch;
  isMain: boolean;
  onPress: () => void;
}

export const BranchRow = ({ branch, isMain, onPress }: BranchRowProps) => {
  const { name, gstBusinessType, address, state, pincode, gstin } = branch;
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <View style={styles.texts}>
        <View style={styles.firstLine}>
          <TextLabel containerStyle={styles.name} style={styles.nameText} text={name} />
          {isMain && <TextLabel containerStyle={styles.badge} style={styles.badgeText} text="Main Branch" />}
        </View>
        <TextLabel style={styles.detail} text={gstBusinessType} />
        <TextLabel style={styles.detail} text={[address, state, pincode].join(',')} />
        {gstin !== '' && gstBusinessType !== AppStrings.unregisteredBusinessKey && (
          <TextLabel style={styles.gstin} text={`GSTIN: ${gstin}`} />
        )}
      </View>
      <Picture resizeMode="contain" source={AppImages.RIGHT_ARROW} style={styles.arrow} />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12, paddingHorizontal: AppTheme.edge },
  texts: { flex: 1 },
  firstLine: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  nameText: { fontFamily: AppTheme.appMediumFont, textTransform: 'capitalize' },
  badge: {
    marginLeft: 8,
    paddingVertical: 2,
    paddingHorizontal: 8,
    backgroundColor: AppColors.themeColor,
    borderRadius: 10,
  },
  badgeText: { color: AppColors.white, fontSize: AppTheme.smallTextSize },
  detail: { marginTop: 4, color: AppColors.textGray, textTransform: 'capitalize' },
  gstin: { marginTop: 4, color: AppColors.textGray },
  arrow: { width: 30, height: 15 },
});
