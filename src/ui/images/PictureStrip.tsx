import { type ReactNode, type Ref, useContext, useImperativeHandle, useRef } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { useOverlay } from '@/ui/sheets/useOverlay';
import { AppImages } from './AppImages';

export interface ShownPicture {
  url: string;
}

export interface PictureStripHandle {
  /** Scrolls to the picture at this position, counted from 0. */
  setCurrentPostion: (position: number) => void;
}

interface PictureStripProps<Picture extends ShownPicture> {
  images: readonly Picture[];
  onCloseClick?: () => void;
  /** Shown in the corner opposite the cross. */
  addControl?: ReactNode;
  /** Rendered below each picture, which is then shown a little smaller. */
  renderControl?: (picture: Picture) => ReactNode;
  ref?: Ref<PictureStripHandle>;
}

const SLIDE = 0.6;

/** Pictures to swipe through, one at a time, in a dark layer over the screen. */
export const PictureStrip = <Picture extends ShownPicture>({
  images,
  onCloseClick = () => {},
  addControl,
  renderControl,
  ref,
}: PictureStripProps<Picture>) => {
  const { width, height } = useWindowDimensions();
  const strip = useRef<ScrollView>(null);
  const slide = width * SLIDE;
  const layer = useRef<View>(null);
  useOverlay(true, onCloseClick, { isInView: useContext(ScreenShown), panel: layer });
  useImperativeHandle(
    ref,
    () => ({ setCurrentPostion: (position) => strip.current?.scrollTo({ x: position * slide, animated: true }) }),
    [slide],
  );
  return (
    <View aria-label="Pictures" aria-modal ref={layer} role="dialog" style={styles.layer} tabIndex={-1}>
      <View style={styles.top}>
        <View>{addControl}</View>
        <Touchable accessibilityLabel="Close" accessibilityRole="button" onPress={onCloseClick}>
          <Image source={AppImages.WHITE_CROSS} style={styles.cross} />
        </Touchable>
      </View>
      <ScrollView
        contentContainerStyle={[styles.slides, { paddingHorizontal: (width - slide) / 2 }]}
        decelerationRate="fast"
        horizontal
        keyboardShouldPersistTaps="handled"
        ref={strip}
        showsHorizontalScrollIndicator={false}
        snapToInterval={slide}
        style={[{ width }, stopsAtSlides]}
        tabIndex={0}
      >
        {images.map((picture, position) => (
          <View key={`${position} ${picture.url}`} style={[styles.slide, { width: slide }, stopHere]}>
            <Image
              accessibilityLabel={`Picture ${position + 1} of ${images.length}`}
              resizeMode="contain"
              source={{ uri: picture.url }}
              style={{ width: slide, height: height * (renderControl ? 0.45 : 0.55) }}
            />
            {renderControl?.(picture)}
          </View>
        ))}
      </ScrollView>
    </View>
  );
};

/** Makes scrolling stop at a picture in browsers, as `snapToInterval` does on phones. */
const stopsAtSlides: object = { scrollSnapType: 'x mandatory' };
const stopHere: object = { scrollSnapAlign: 'center' };

const styles = StyleSheet.create({
  layer: { flex: 1, width: '100%', outlineStyle: 'solid', outlineWidth: 0 },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    padding: 15,
  },
  cross: { width: 30, height: 30, tintColor: AppColors.white },
  // Puts the pictures slightly above the middle of the screen, which looks more centred.
  slides: { alignItems: 'center', paddingBottom: 60 },
  slide: { alignItems: 'center', paddingHorizontal: 6 },
});
