import { useRef } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';

interface ItemSearchBoxProps {
  text: string;
  placeholder: string;
  /** Whether the text is looked for among the barcodes alone. */
  isBarcode: boolean;
  onChangeText: (text: string) => void;
  onBarcodeClick: () => void;
  onFilterClick: () => void;
  onBackPress: () => void;
}

/** Searches items by name and codes or, with digits only, by barcode. */
export const ItemSearchBox = ({
  text,
  placeholder,
  isBarcode,
  onChangeText,
  onBarcodeClick,
  onFilterClick,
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
          {!isBarcode && <Button image={AppImages.NEW_FILTER} label="Filter" onPress={onFilterClick} />}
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
});
