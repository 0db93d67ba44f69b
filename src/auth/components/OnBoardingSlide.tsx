import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { Illustration } from '@/ui/icons/Illustration';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Slide } from '../onBoardingSlides';

interface OnBoardingSlideProps {
  slide: Slide;
  size: { width: number; height: number };
  buttonTitle: string;
  onButtonPress: () => void;
  onSkip: () => void;
}

export const OnBoardingSlide = ({ slide, size, buttonTitle, onButtonPress, onSkip }: OnBoardingSlideProps) => (
  <View style={[styles.slide, size]}>
    <Touchable accessibilityRole="button" onPress={onSkip} style={styles.skip}>
      <TextLabel style={styles.skipText} text="SKIP" />
    </Touchable>
    {slide.svg ? (
      <>
        <Illustration source={slide.svg} />
        <TextLabel containerStyle={styles.line} style={styles.title} text={slide.title} />
        <TextLabel containerStyle={styles.line} style={styles.text} text={slide.text} />
      </>
    ) : (
      <>
        <TextLabel containerStyle={styles.line} style={styles.title} text={slide.title} />
        <Image resizeMode="contain" source={AppImages.ON_BOARDING5} style={styles.picture} />
        <TextLabel containerStyle={styles.line} style={styles.lastText} text={slide.text} />
      </>
    )}
    <RoundedButton
      bgColor={AppTheme.primaryAppColor}
      onPress={onButtonPress}
      title={buttonTitle}
      titleColor={AppColors.white}
    />
  </View>
);

const styles = StyleSheet.create({
  slide: { alignItems: 'center', justifyContent: 'space-evenly', paddingBottom: 50 },
  skip: { position: 'absolute', top: '2%', right: '4%', padding: 8, zIndex: 1 },
  skipText: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.smallTextSize },
  line: { alignSelf: 'stretch' },
  title: { marginHorizontal: '15%', fontFamily: AppTheme.appBoldFont, fontSize: 22, textAlign: 'center' },
  text: { marginHorizontal: '10%', color: AppColors.black, fontSize: AppTheme.mediumTextSize, textAlign: 'center' },
  picture: { width: '60%', height: '50%' },
  lastText: { marginHorizontal: '10%', color: AppColors.black, textAlign: 'center' },
});
