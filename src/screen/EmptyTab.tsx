import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

/** What a home tab shows as long as it has nothing to list. */
export const EmptyTab = ({ text }: { text: string }) => (
  <View style={styles.tab}>
    <SvgIcon fillColor={AppColors.lightGray} source={SvgIcons.EmptyList} />
    <TextLabel style={styles.text} text={text} />
  </View>
);

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, backgroundColor: AppColors.white },
  text: { color: AppTheme.paragraphColor, textAlign: 'center', maxWidth: 280 },
});
