import type { Ref } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bottomSheetStyles } from '@/ui/theme/commonStyles';

interface SearchBoxProps {
  /** The caller keeps the text and filters its list by it. */
  text: string;
  onChangeText?: (text: string) => void;
  placeholder: string;
  onSubmitEditing?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
  /** Lets the caller focus the text field. */
  inputRef?: Ref<TextInput>;
}

/** The search field above a list. */
export const SearchBox = ({ text, onChangeText, placeholder, onSubmitEditing, style, inputRef }: SearchBoxProps) => (
  <View style={[bottomSheetStyles.searchContainer, style]}>
    <Picture source={AppImages.SEARCH_GREY} style={bottomSheetStyles.searchIcon} />
    <TextInput
      accessibilityLabel={placeholder}
      onChangeText={onChangeText}
      onSubmitEditing={({ nativeEvent }) => onSubmitEditing?.(nativeEvent.text)}
      placeholder={placeholder}
      placeholderTextColor={AppTheme.floatingLabelColor}
      ref={inputRef}
      style={[bottomSheetStyles.searchBox, styles.input]}
      underlineColorAndroid="transparent"
      value={text}
    />
  </View>
);

const styles = StyleSheet.create({
  input: {
    height: 40,
    minWidth: 0,
    // Android's own padding would leave too little room for large text, and for Hindi vowel signs.
    paddingVertical: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
    color: AppTheme.primaryTextColor,
    fontFamily: AppTheme.appRegularFont,
  },
});
