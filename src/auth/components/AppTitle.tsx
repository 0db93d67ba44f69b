import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { AppStrings } from '@/resources/AppStrings';
import { TextLabel } from '@/ui/theme/TextLabel';

/** The app's name and motto, for screens with a background in the theme colour. */
export const AppTitle = () => {
  // Keeps the name on one line on narrow phones, even if the phone uses large text.
  const { width, fontScale } = useWindowDimensions();
  const fontSize = Math.min(40, width / 10) / Math.max(1, fontScale / 1.3);
  return (
    <View>
      <TextLabel
        style={[styles.name, { fontSize, letterSpacing: fontSize / 4 }]}
        text={AppStrings.pavora.toUpperCase()}
      />
      <View style={styles.line} />
      <TextLabel style={styles.motto} text="Automated Business Assistant" />
    </View>
  );
};

const styles = StyleSheet.create({
  name: {
    color: AppColors.offWhiteText,
    fontFamily: AppFonts.CONSTANTIA,
    fontWeight: 'bold',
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
