import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Navigation } from '@/navigation/types';

interface Props {
  navigation: Navigation;
}

/** Stands at every route whose screen is not part of the app yet. */
export const PlaceholderScreen = ({ navigation }: Props) => (
  <View style={styles.screen}>
    <TextLabel text={`${navigation.state.routeName} is not ready yet.`} />
  </View>
);

PlaceholderScreen.navigationOptions = ({ navigation }: Props) => ({
  header: <CommonHeader enableBackButton navigation={navigation} title={navigation.state.routeName} />,
});

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: AppColors.white },
});
