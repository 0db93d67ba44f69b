import { Image, StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';

interface TintedTickProps {
  text: string;
  isOn: boolean;
  onPress: () => void;
  disabled?: boolean;
}

/** A check box that is blue while its option is on, and grey while it is off. */
export const TintedTick = ({ text, isOn, onPress, disabled }: TintedTickProps) => (
  <CheckBox
    checkBoxColor={AppColors.blueGlossy}
    checkBoxStyle={styles.box}
    disabled={disabled}
    isChecked={isOn}
    onClick={onPress}
    rightText={text}
    rightTextStyle={styles.text}
    unCheckedImage={<Image source={AppImages.CHECKBOX_CHECKED} style={styles.box} tintColor={AppColors.lightGray} />}
  />
);

const styles = StyleSheet.create({
  box: { width: 20, height: 20 },
  text: { marginLeft: 5, fontSize: AppTheme.mediumTextSize },
});
