import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { getThumbIconBasedOnDocument } from '@/ui/images/getThumbIconBasedOnDocument';
import { ImageButton } from '@/ui/images/ImageButton';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { VoucherDocument } from '../model/types';
import { DeleteButton } from './DeleteButton';
import { summaryTexts } from './summaryTexts';

interface DocumentTileProps {
  document: VoucherDocument;
  onOpen: () => void;
  onDelete?: () => void;
}

export const DocumentTile = ({ document: { name, url, fileType }, onOpen, onDelete }: DocumentTileProps) => {
  const icon = getThumbIconBasedOnDocument(fileType);
  return (
    <View style={styles.tile}>
      <ImageButton
        accessibilityLabel={name}
        backgroundStyle={styles.thumbnail}
        image={icon}
        imageStyle={icon ? styles.icon : styles.picture}
        imageUrl={icon ? undefined : url}
        onPress={onOpen}
      />
      <TextLabel maxLines={2} style={styles.name} text={name} />
      {onDelete && <DeleteButton name={name} onPress={onDelete} />}
    </View>
  );
};

const styles = StyleSheet.create({
  tile: { width: 72, alignItems: 'center', gap: 4, paddingVertical: 12 },
  thumbnail: { width: 60, height: 60, alignItems: 'center', backgroundColor: AppColors.lightGrayBackground },
  icon: { width: 32, height: 32 },
  picture: { width: 60, height: 60 },
  name: { ...summaryTexts.smallest, textAlign: 'center' },
});
