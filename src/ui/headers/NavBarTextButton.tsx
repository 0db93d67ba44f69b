import {
  ActivityIndicator,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { HeaderIconButton } from './HeaderIconButton';

interface NavBarTextButtonProps {
  onPress?: () => void;
  /** Shown unless there is an image. Screen readers always read it. */
  title?: string;
  image?: ImageSourcePropType;
  /** Shows a spinner and ignores taps. */
  isLoading?: boolean;
  textStyle?: StyleProp<TextStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
}

/** A text button at the right end of a header, such as Save, Done or Apply. */
export const NavBarTextButton = ({
  onPress,
  title = '',
  image,
  isLoading = false,
  textStyle,
  imageStyle,
  backgroundStyle,
}: NavBarTextButtonProps) => {
  const renderContent = () => {
    if (isLoading) return <ActivityIndicator aria-hidden color={AppColors.white} />;
    if (image !== undefined) return <Picture resizeMode="contain" source={image} style={[styles.image, imageStyle]} />;
    return (
      <Text numberOfLines={1} style={[styles.title, textStyle]}>
        {title}
      </Text>
    );
  };
  return (
    <HeaderIconButton isBusy={isLoading} label={title} onPress={onPress} style={[styles.area, backgroundStyle]}>
      {renderContent()}
    </HeaderIconButton>
  );
};

const styles = StyleSheet.create({
  area: { paddingHorizontal: AppTheme.edge },
  title: { color: AppColors.white, fontFamily: AppTheme.appRegularFont, fontSize: 14 },
  image: { width: 16, height: 16 },
});
