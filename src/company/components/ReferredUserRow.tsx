import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { RoundPicture } from '@/ui/images/RoundPicture';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ReferredUser } from '../types';

export const ReferredUserRow = ({ user: { name, phone } }: { user: ReferredUser }) => (
  <View style={styles.row}>
    <RoundPicture placeholder={AppImages.USER_PROFILE} />
    <View style={styles.texts}>
      <TextLabel style={styles.name} text={name} />
      <TextLabel style={styles.phone} text={phone} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 10, paddingHorizontal: AppTheme.edge },
  texts: { flex: 1, marginLeft: 12 },
  name: { textTransform: 'capitalize' },
  phone: { marginTop: 2, color: AppColors.textGray },
});
