import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bottomSheetStyles } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import { CloseButton } from './CloseButton';

interface BottomSheetHeaderProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  onClosePress?: () => void;
  /** Style of the cross. */
  imgStyle?: StyleProp<ViewStyle>;
}

export const BottomSheetHeader = ({
  title = '',
  titleStyle,
  onClosePress,
  imgStyle = bottomSheetStyles.crossIcon,
}: BottomSheetHeaderProps) => (
  <View style={bottomSheetStyles.bottomHeaderStyle}>
    <View style={styles.title}>
      {title !== '' && <TextLabel style={[styles.titleText, titleStyle]} text={title} />}
    </View>
    <CloseButton iconStyle={imgStyle} onPress={onClosePress} />
  </View>
);

const styles = StyleSheet.create({
  title: { flexShrink: 1, marginRight: 26 },
  titleText: {
    color: AppTheme.bottomSheet.headerTitle,
    fontFamily: AppTheme.appMediumFont,
    fontSize: AppTheme.bottomSheet.headerTextSize,
  },
});
