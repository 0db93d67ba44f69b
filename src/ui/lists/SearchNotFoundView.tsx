import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { TextLabel } from '@/ui/theme/TextLabel';

interface SearchNotFoundViewProps {
  searchText: string;
  /** Stands before what was searched for. */
  text?: string;
  /** What can be done about it. */
  children?: ReactNode;
}

export const SearchNotFoundView = ({
  searchText,
  text = AppStrings.noSearchFound,
  children,
}: SearchNotFoundViewProps) => (
  <View style={styles.view}>
    <Image resizeMode="contain" source={AppImages.SEARCH_NO_RESULTS} style={styles.picture} />
    <TextLabel maxLines={3} style={styles.text} text={`${text}'${searchText}'`} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', gap: 16, padding: 20, paddingTop: 40 },
  picture: { width: 150, height: 150 },
  text: { textAlign: 'center' },
});
