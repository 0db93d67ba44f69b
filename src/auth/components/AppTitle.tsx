import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { AppStrings } from '@/resources/AppStrings';
import { TextLabel } from '@/ui/theme/TextLabel';

/** The name of the app over its motto, for the theme-coloured screens of the start. */
export const AppTitle = () => (
  <View>
    <TextLabel style={styles.name} text={AppStrings.pavora.toUpperCase()} />
    <View style={styles.line} />
    <TextLabel style={styles.motto} text="Automated Business Assistant" />
  </View>
);

const styles = StyleSheet.create({
  name: {
    color: AppColors.offWhiteText,
    fontFamily: AppFonts.CONSTANTIA,
    fontSize: 40,
    fontWeight: 'bold',
    letterSpacing: 10,
    textAlign: 'center',
  },
  line: { height: 1, marginBottom: 10, backgroundColor: AppColors.offWhiteText },
  motto: {
    color: AppColors.offWhiteText,
    fontFamily: AppFonts.ROBOTO_REGULAR,
    fontSize: 14,
    letterSpacing: 1,
    textAlign: 'center',
  },
});
