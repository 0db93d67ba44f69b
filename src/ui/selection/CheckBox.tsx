import { Component, type ReactNode } from 'react';
import {
  type ColorValue,
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';

interface CheckBoxProps {
  isChecked?: boolean;
  /** Some, but not all, of several entries are ticked. */
  isIndeterminate?: boolean;
  onClick?: (isChecked: boolean) => void;
  disabled?: boolean;
  checkBoxColor?: ColorValue;
  checkBoxStyle?: StyleProp<ImageStyle>;
  rightText?: string;
  rightTextStyle?: StyleProp<TextStyle>;
  rightTextView?: ReactNode;
  leftText?: string;
  leftTextStyle?: StyleProp<TextStyle>;
  leftTextView?: ReactNode;
  checkedImage?: ReactNode;
  unCheckedImage?: ReactNode;
  indeterminateImage?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** For screen readers, if there is no text beside the box. */
  accessibilityLabel?: string;
}

interface CheckBoxState {
  isChecked: boolean;
  told: boolean;
}

/** A controlled check box: a press calls `onClick`, and the caller then changes `isChecked`. */
export class CheckBox extends Component<CheckBoxProps, CheckBoxState> {
  static getDerivedStateFromProps = ({ isChecked = false }: CheckBoxProps, { told }: CheckBoxState) =>
    isChecked === told ? null : { isChecked, told: isChecked };

  override state = { isChecked: this.props.isChecked ?? false, told: this.props.isChecked ?? false };

  /** Overrides `isChecked` until the caller changes it. */
  setCheckboxStatus = (isChecked: boolean) => this.setState({ isChecked });

  private press = () => {
    if (!this.props.disabled) this.props.onClick?.(!this.state.isChecked);
  };

  private renderBox() {
    const { isIndeterminate, indeterminateImage, checkedImage, unCheckedImage } = this.props;
    if (isIndeterminate) return indeterminateImage ?? this.renderPicture(AppImages.CHECKBOX_SOME);
    if (this.state.isChecked) return checkedImage ?? this.renderPicture(AppImages.CHECKBOX_CHECKED);
    return unCheckedImage ?? this.renderPicture(AppImages.CHECKBOX_UNCHECKED);
  }

  private renderPicture(picture: number) {
    const { checkBoxColor = 'white', checkBoxStyle } = this.props;
    return <Image source={picture} tintColor={checkBoxColor} style={[styles.picture, checkBoxStyle]} />;
  }

  override render() {
    const { leftText, rightText, isIndeterminate, disabled = false } = this.props;
    return (
      <Touchable
        accessibilityRole="checkbox"
        accessibilityLabel={this.props.accessibilityLabel}
        aria-checked={isIndeterminate ? 'mixed' : this.state.isChecked}
        disabled={disabled}
        everyTap
        onPress={this.press}
        style={[styles.area, this.props.style]}
      >
        <View style={styles.row}>
          {this.props.leftTextView ??
            (leftText ? <Text style={[styles.text, this.props.leftTextStyle]}>{leftText}</Text> : null)}
          {this.renderBox()}
          {this.props.rightTextView ??
            (rightText ? (
              <Text style={[styles.text, styles.rightText, this.props.rightTextStyle]}>{rightText}</Text>
            ) : null)}
        </View>
      </Touchable>
    );
  }
}

const styles = StyleSheet.create({
  // Boxes are often listed one below the other, so each is high enough for a finger.
  area: { minHeight: 44, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  picture: { width: 24, height: 24 },
  text: {
    flexShrink: 1,
    // Lets browsers make the text narrower than its longest word, which then breaks.
    minWidth: 0,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
    color: AppTheme.primaryTextColor,
  },
  rightText: { marginLeft: 10 },
});
