import type { Ref } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SearchBox } from '@/ui/fields/SearchBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bottomSheetStyles } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import { CloseButton } from './CloseButton';
import { useFullHeight } from './searchableSheet';

interface BottomSheetSearchHeaderProps {
  title?: string;
  onCloseClick?: () => void;
  /** The caller keeps the text and filters its list by it. */
  searchText?: string;
  onChangeSearchText?: (text: string) => void;
  searchPlaceHolder?: string;
  onSubmitEditing?: (text: string) => void;
  showAddBtn?: boolean;
  /** The add button shows "+ " before this text. */
  addBtnTitle?: string;
  onAddBtnClick?: () => void;
  /** Lets the caller focus the search field. */
  inputRef?: Ref<TextInput>;
}

export const BottomSheetSearchHeader = ({
  title = '',
  onCloseClick,
  searchText = '',
  onChangeSearchText,
  searchPlaceHolder = 'Search value',
  onSubmitEditing,
  showAddBtn = false,
  addBtnTitle = '',
  onAddBtnClick,
  inputRef,
}: BottomSheetSearchHeaderProps) => {
  useFullHeight();
  return (
    <View>
      <View style={bottomSheetStyles.bottomHeaderStyle}>
        <TextLabel containerStyle={styles.title} text={title} />
        <CloseButton onPress={onCloseClick} />
      </View>
      <View style={styles.searchRow}>
        <SearchBox
          inputRef={inputRef}
          onChangeText={onChangeSearchText}
          onSubmitEditing={onSubmitEditing}
          placeholder={searchPlaceHolder}
          style={styles.search}
          text={searchText}
        />
        {showAddBtn && (
          <PrimaryButton containerStyle={styles.addButton} onPress={onAddBtnClick} title={`+ ${addBtnTitle}`} />
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  title: { flexShrink: 1, marginRight: 26 },
  searchRow: { flexDirection: 'row', alignItems: 'center', marginHorizontal: AppTheme.edge, marginBottom: 20 },
  search: { flex: 1, marginHorizontal: 0, marginBottom: 0 },
  addButton: { marginLeft: 10 },
});
