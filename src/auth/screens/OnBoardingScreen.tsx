import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { OnBoardingSlide } from '../components/OnBoardingSlide';
import { onBoardingSlides } from '../onBoardingSlides';

const LAST = onBoardingSlides.length - 1;

/** Five slides about the app, which the user swipes through. The last one leads to the sign-in. */
export const OnBoardingScreen = () => {
  const dispatch = useDispatch<AppDispatch>();
  const pages = useRef<ScrollView>(null);
  const { width } = useWindowDimensions();
  const [height, setHeight] = useState(0);
  const [sliderIdx, setSliderIdx] = useState(0);

  const signIn = () => dispatch(navigationActions.showMobileSignInScreen({ isKnownUser: false }));
  const showNext = () => pages.current?.scrollTo({ x: (sliderIdx + 1) * width, animated: true });

  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        onScroll={({ nativeEvent }) => setSliderIdx(Math.round(nativeEvent.contentOffset.x / width))}
        pagingEnabled
        ref={pages}
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
      >
        {onBoardingSlides.map((slide, position) => (
          <OnBoardingSlide
            buttonTitle={position === LAST ? AppStrings.lets_go : AppStrings.next}
            key={slide.title}
            onButtonPress={position === LAST ? signIn : showNext}
            onSkip={signIn}
            size={{ width, height }}
            slide={slide}
          />
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {onBoardingSlides.map(({ title }, position) => (
          <View key={title} style={[styles.dot, position === sliderIdx && styles.shownDot]} />
        ))}
      </View>
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  dots: { position: 'absolute', right: 0, bottom: 20, left: 0, flexDirection: 'row', justifyContent: 'center' },
  dot: { width: 8, height: 8, marginHorizontal: 4, backgroundColor: '#E0E0E0', borderRadius: 4 },
  shownDot: { backgroundColor: AppColors.textGray },
});
