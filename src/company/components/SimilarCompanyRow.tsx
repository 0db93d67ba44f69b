import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { FormImages } from '@/ui/images/FormImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { SimilarCompany } from '../types';

interface SimilarCompanyRowProps {
  company: SimilarCompany;
  onPress: () => void;
}

export const SimilarCompanyRow = ({ company: { name, gstin = '', address }, onPress }: SimilarCompanyRowProps) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <View style={styles.texts}>
      <TextLabel style={styles.name} text={name} />
      <TextLabel style={styles.detail} text={`GSTIN: ${gstin}`} />
      <TextLabel maxLines={1} style={styles.detail} text={address} />
    </View>
    <Image source={FormImages.PLUS} style={styles.plus} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12, paddingHorizontal: AppTheme.edge },
  texts: { flex: 1 },
  name: { color: AppColors.black, fontSize: AppTheme.extraLargeTextSize },
  detail: { marginTop: 4, color: AppColors.textGray },
  plus: { width: 15, height: 15, marginLeft: 12, resizeMode: 'contain' },
});
