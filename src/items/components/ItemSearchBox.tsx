import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';

interface ItemSearchBoxProps {
  text: string;
  placeholder: string;
  /** Whether the search box is for barcodes, not for names and codes. */
  isBarcode: boolean;
  onChangeText: (text: string) => void;
  onBarcodeClick: () => void;
  onFilterClick: () => void;
  isFiltered: boolean;
  onBackPress: () => void;
}

export const ItemSearchBox = ({
  text,
  placeholder,
  isBarcode,
  onChangeText,
  onBarcodeClick,
  onFilterClick,
  isFiltered,
  onBackPress,
}: ItemSearchBoxProps) => {
  const field = useRef<TextInput>(null);
  const switchKind = () => {
    onBarcodeClick();
    field.current?.focus();
  };
  return (
    <SearchHeader
      inputRef={field}
      keyboardType={isBarcode ? 'numeric' : 'default'}
      onBackPress={onBackPress}
      onChangeText={onChangeText}
      placeholder={placeholder}
      rightComponents={
        <>
          <Button
            image={isBarcode ? AppImages.BARCODE_APPLIED_ICON : AppImages.BARCODE_ICON}
            label={isBarcode ? 'Search by name' : 'Search by barcode'}
            onPress={switchKind}
          />
          {!isBarcode && (
            <View>
              <Button
                image={AppImages.NEW_FILTER}
                label={isFiltered ? 'Filter (applied)' : 'Filter'}
                onPress={onFilterClick}
              />
              {isFiltered && <SvgIcon source={SvgIcons.red_dot_icon} style={styles.dot} />}
            </View>
          )}
        </>
      }
      searchText={text}
    />
  );
};

const Button = ({ label, image, onPress }: { label: string; image: number; onPress: () => void }) => (
  <ImageButton
    accessibilityLabel={label}
    backgroundStyle={styles.button}
    image={image}
    imageStyle={styles.icon}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  button: { width: 44, height: 50, alignItems: 'center' },
  icon: { width: 30, height: 35 },
  dot: { position: 'absolute', right: 6, bottom: 8, width: 10, height: 10, pointerEvents: 'none' },
});
