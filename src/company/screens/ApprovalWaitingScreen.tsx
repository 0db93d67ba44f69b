import { Image, StyleSheet, Text, View } from 'react-native';
import type { Navigation } from '@/navigation/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { FormImages } from '@/ui/images/FormImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

const Screen = ({ dispatch }: { dispatch: AppDispatch }) => (
  <View style={styles.screen}>
    <Image accessible={false} source={FormImages.ADMIN_ACCESS_REQUEST} style={styles.picture} />
    <TextLabel style={styles.text} text={AppStrings.requestWaitingText} />
    <Touchable
      accessibilityRole="button"
      onPress={() => dispatch(navigationActions.showCompaniesListScreen())}
      style={styles.link}
    >
      <Text style={styles.linkText}>Go to Companies List</Text>
    </Touchable>
  </View>
);

Screen.navigationOptions = ({ navigation }: { navigation: Navigation }) => ({
  header: <HeaderBar navigation={navigation} title={AppStrings.registerCompanyText} />,
});

/** Shown after the user has asked to join a company. */
export const ApprovalWaitingScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: AppColors.white },
  picture: { width: 100, height: 100, resizeMode: 'contain' },
  text: { marginVertical: 24, color: AppColors.textGray, fontSize: 16, textAlign: 'center' },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: { color: AppColors.blueLink, fontFamily: AppTheme.appRegularFont, fontSize: 16 },
});
