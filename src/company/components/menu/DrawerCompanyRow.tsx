import { ActivityIndicator, StyleSheet, TouchableHighlight, TouchableOpacity, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { LoadingImage } from '@/ui/images/LoadingImage';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

export interface CompanyProfile {
  id: string;
  name: string;
  address?: string;
  logoUrl: string;
}

interface DrawerCompanyRowProps {
  companyProfile: CompanyProfile;
  isLogoUploading: boolean;
  onPress: () => void;
  onLogoPress: () => void;
}

/** The open company. Its logo is a separate button, which changes the logo. */
export const DrawerCompanyRow = ({
  companyProfile: { name, address, logoUrl },
  isLogoUploading,
  onPress,
  onLogoPress,
}: DrawerCompanyRowProps) => (
  <View style={styles.row}>
    <TouchableOpacity
      accessibilityLabel="Change company logo"
      accessibilityRole="button"
      disabled={isLogoUploading}
      onPress={onLogoPress}
      style={styles.logo}
    >
      {logoUrl === '' ? (
        <Picture source={AppImages.PARTY_PLACEHOLDER} style={styles.picture} />
      ) : (
        <LoadingImage resizeMode="cover" source={{ uri: logoUrl }} style={styles.picture} />
      )}
      {isLogoUploading && (
        <ActivityIndicator
          accessibilityLabel="Uploading"
          color={AppColors.themeColor}
          style={StyleSheet.absoluteFill}
        />
      )}
    </TouchableOpacity>
    <TouchableHighlight
      accessibilityRole="button"
      onPress={onPress}
      style={styles.texts}
      underlayColor={AppColors.onPressColor}
    >
      <View>
        <TextLabel maxLines={2} style={styles.name} text={name} />
        <TextLabel maxLines={2} style={styles.address} text={address} />
      </View>
    </TouchableHighlight>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  logo: { width: 50, height: 50, overflow: 'hidden', backgroundColor: AppTheme.sectionHeaderColor, borderRadius: 25 },
  picture: { width: 50, height: 50 },
  texts: { flex: 1, minHeight: 50, justifyContent: 'center', marginLeft: 12 },
  name: { fontFamily: AppTheme.appMediumFont, fontSize: 14 },
  address: { marginTop: 2, color: AppColors.textGray, fontSize: 12, ...AppTheme.italic },
});
