import { type ReactNode, use } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { KeyboardTop } from '@/ui/sheets/AboveKeyboard';
import { TextLabel } from '@/ui/theme/TextLabel';

interface SearchNotFoundViewProps {
  searchText: string;
  /** Shown before the search text, if there is one. */
  text?: string;
  /** What the user can do about it, such as a button that adds the missing record. */
  children?: ReactNode;
}

export const SearchNotFoundView = ({
  searchText,
  text = AppStrings.noSearchFound,
  children,
}: SearchNotFoundViewProps) => {
  // With the keyboard open, the picture would push the buttons out of sight.
  const hasPicture = use(KeyboardTop) === Infinity;
  return (
    <View style={styles.view}>
      {hasPicture && <Image resizeMode="contain" source={AppImages.SEARCH_NO_RESULTS} style={styles.picture} />}
      <TextLabel maxLines={3} style={styles.text} text={searchText ? `${text}'${searchText}'` : text} />
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', gap: 16, paddingTop: 40, paddingBottom: 20 },
  picture: { width: 150, height: 150 },
  text: { paddingHorizontal: 20, textAlign: 'center' },
});
