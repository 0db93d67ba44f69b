import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { AppButton } from '@/ui/buttons/AppButton';
import { TextLabel } from '@/ui/theme/TextLabel';
import { AppTitle } from '../components/AppTitle';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
}

class Screen extends BaseScreen<Props> {
  onAgreeBtnClick = () => this.props.dispatch(navigationActions.showOnBoarding());

  override render() {
    return (
      <View style={styles.screen}>
        <View style={styles.title}>
          <AppTitle />
        </View>
        <TextLabel style={styles.terms} text={AppStrings.tnCTapServicePolicyText} />
        <View style={styles.line} />
        <View style={styles.bottom}>
          <AppButton
            bgColor={AppColors.themeColor}
            onPress={this.onAgreeBtnClick}
            title={AppStrings.tnCAgreeBtnText}
            titleColor={AppColors.white}
            titleStyle={styles.agree}
          />
        </View>
      </View>
    );
  }
}

/** The terms of service, shown before the first sign-in. */
export const TnCScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.themeColor },
  title: { flex: 1, justifyContent: 'center', paddingHorizontal: '10%' },
  terms: { margin: 20, color: AppColors.white, textAlign: 'center' },
  line: { height: 5, backgroundColor: AppColors.lightGreen },
  bottom: { alignItems: 'center', padding: 16, backgroundColor: AppColors.tNCScreenGrayBottom },
  agree: { fontSize: 16 },
});
