import { useState } from 'react';
import {
  ActivityIndicator,
  Image,
  type ImageProps,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

interface LoadingImageProps {
  source: ImageProps['source'];
  resizeMode?: ImageProps['resizeMode'];
  style?: StyleProp<ImageStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A picture, usually from a URL. A spinner covers it until it has loaded or failed to load. */
export const LoadingImage = ({ source, resizeMode, style, containerStyle }: LoadingImageProps) => {
  const [isLoading, setIsLoading] = useState(false);
  return (
    <View style={[styles.container, containerStyle]}>
      <Image
        onLoadEnd={() => setIsLoading(false)}
        onLoadStart={() => setIsLoading(true)}
        // Without this, Android would decode a photo at its full size.
        resizeMethod="resize"
        resizeMode={resizeMode}
        source={source}
        style={style}
      />
      {isLoading && <ActivityIndicator aria-hidden size="small" style={StyleSheet.absoluteFill} />}
    </View>
  );
};

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
});
