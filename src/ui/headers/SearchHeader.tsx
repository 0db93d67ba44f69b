import type { ReactNode, Ref } from 'react';
import { type StyleProp, StyleSheet, Text, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ImageButton } from '@/ui/images/ImageButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bareInput } from '@/ui/theme/commonStyles';

interface SearchHeaderProps {
  /** The caller stores this text and updates it in `onChangeText`. */
  searchText?: string;
  placeholder?: string;
  /** `AppStrings.multiple` adds the button "Done". */
  mode?: string;
  /** Adds a back arrow. Leave it out if the header above already has one. */
  onBackPress?: () => void;
  onChangeText?: (text: string) => void;
  onDoneClick?: () => void;
  /** Adds a cross that clears the search text. */
  onClear?: () => void;
  /** Lets the caller focus the text field. */
  inputRef?: Ref<TextInput>;
  keyboardType?: TextInputProps['keyboardType'];
  /** Buttons shown after the text field. */
  rightComponents?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Replaces the header while the user types a search. */
export const SearchHeader = ({
  searchText = '',
  placeholder = 'Enter text',
  mode = AppStrings.single,
  onBackPress,
  onChangeText,
  onDoneClick,
  onClear,
  inputRef,
  keyboardType,
  rightComponents,
  style,
}: SearchHeaderProps) => (
  <View style={[styles.bar, style]}>
    {onBackPress ? (
      <Touchable accessibilityLabel="Back" accessibilityRole="button" onPress={onBackPress} style={styles.back}>
        <Picture resizeMode="contain" source={AppImages.BACK_ARROW} style={styles.arrow} />
      </Touchable>
    ) : (
      <View style={styles.noBack} />
    )}
    <TextInput
      accessibilityLabel={placeholder}
      autoFocus
      keyboardType={keyboardType}
      onChangeText={onChangeText}
      placeholder={placeholder}
      placeholderTextColor={AppTheme.floatingLabelColor}
      ref={inputRef}
      returnKeyType="search"
      style={bareInput}
      underlineColorAndroid="transparent"
      value={searchText}
    />
    {rightComponents}
    {onClear && (
      <ImageButton
        accessibilityLabel="Clear"
        backgroundStyle={styles.clear}
        image={AppImages.GREY_CROSS}
        onPress={onClear}
      />
    )}
    {mode === AppStrings.multiple && (
      <Touchable accessibilityRole="button" onPress={onDoneClick} style={styles.done}>
        <Text style={styles.doneText}>Done</Text>
      </Touchable>
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    backgroundColor: AppColors.white,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation: 7,
    zIndex: 7,
  },
  back: { minHeight: 50, justifyContent: 'center', paddingHorizontal: 8 },
  noBack: { width: 40 },
  arrow: { width: 24, height: 24 },
  clear: { width: 44, height: 50, alignItems: 'center' },
  done: { minHeight: 50, justifyContent: 'center', marginRight: '3%', paddingLeft: 8 },
  doneText: { color: AppTheme.primaryTextColor, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize },
});
