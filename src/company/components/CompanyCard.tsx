import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { LoadingImage } from '@/ui/images/LoadingImage';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { withSecondName } from '@/utils/names';
import type { Company } from '../types';

interface CompanyCardProps {
  /** Absent until the list of companies has loaded. */
  company?: Company;
  onPress: () => void;
}

const LOGO = 50;

export const CompanyCard = ({ company, onPress }: CompanyCardProps) => (
  <Touchable accessibilityRole="button" disabled={!company} onPress={onPress} style={styles.card}>
    {Boolean(company?.logoUrl) && (
      <LoadingImage resizeMode="contain" source={{ uri: company?.logoUrl }} style={styles.logo} />
    )}
    <View style={styles.texts}>
      {company && <TextLabel style={styles.name} text={withSecondName(company.name, company.printName)} />}
      <Detail label="Industry Type:" value={company?.industry} />
      <Detail label="Pan:" value={company && (company.pancard || 'None')} />
    </View>
    <Image resizeMode="contain" source={AppImages.RIGHT_ARROW} style={styles.arrow} />
  </Touchable>
);

const Detail = ({ label, value = '' }: { label: string; value?: string }) => (
  <View style={styles.detail}>
    <TextLabel style={styles.label} text={label} />
    <TextLabel containerStyle={styles.value} style={styles.capitalized} text={value} />
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 16,
  },
  logo: { width: LOGO, height: LOGO },
  texts: { flex: 1 },
  name: { fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.extraLargeTextSize, textTransform: 'capitalize' },
  detail: { flexDirection: 'row', marginTop: 4 },
  label: { color: AppColors.textGray },
  value: { flexShrink: 1, marginLeft: 6 },
  capitalized: { textTransform: 'capitalize' },
  arrow: { width: 30, height: 15 },
});
