import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

export interface UserProfile {
  name: string;
  phone: string;
}

interface DrawerProfileHeaderProps {
  userProfile: UserProfile;
  onPress: () => void;
}

export const DrawerProfileHeader = ({ userProfile: { name, phone }, onPress }: DrawerProfileHeaderProps) => (
  <TouchableOpacity accessibilityRole="button" activeOpacity={0.7} onPress={onPress} style={styles.header}>
    <Image source={AppImages.USER_PROFILE} style={styles.picture} />
    <View style={styles.texts}>
      <TextLabel maxLines={2} style={styles.name} text={name.trim()} />
      <TextLabel style={styles.phone} text={phone} />
    </View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', padding: 20, backgroundColor: AppColors.themeColor },
  picture: { width: 40, height: 40, borderRadius: 20 },
  texts: { flexShrink: 1, marginLeft: 16 },
  name: { color: AppColors.white, fontSize: 16 },
  phone: { marginTop: 2, color: AppColors.white, fontSize: 14, ...AppTheme.italic },
});
