import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { VoucherDocument } from '../model/types';
import { DocumentTile } from './DocumentTile';

interface UploadDocumentSectionProps {
  documents: VoucherDocument[];
  canEdit: boolean;
  isUploading?: boolean;
  onUploadPress: () => void;
  onDeletePress: (document: VoucherDocument) => void;
  onOpenPress: (document: VoucherDocument) => void;
}

/** Shows a voucher's attachments, with a button to upload more. */
export const UploadDocumentSection = ({
  documents,
  canEdit,
  isUploading = false,
  onUploadPress,
  onDeletePress,
  onOpenPress,
}: UploadDocumentSectionProps) => (
  <View style={styles.section}>
    {isUploading && (
      <View style={styles.box}>
        <ActivityIndicator accessibilityLabel="Uploading" color={AppColors.themeColor} />
      </View>
    )}
    {canEdit && !isUploading && (
      <ImageButton
        accessibilityLabel={AppStrings.uploadDocument}
        backgroundStyle={styles.box}
        image={AppImages.PLUS_BLACK}
        onPress={onUploadPress}
      />
    )}
    <ScrollView contentContainerStyle={styles.tiles} horizontal keyboardShouldPersistTaps="handled">
      {documents.map((document) => (
        <DocumentTile
          document={document}
          key={document.url}
          onDelete={canEdit ? () => onDeletePress(document) : undefined}
          onOpen={() => onOpenPress(document)}
        />
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  section: { flexDirection: 'row', paddingHorizontal: AppTheme.edge },
  box: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 12,
    marginRight: 12,
    borderWidth: 1,
    borderColor: AppColors.lightGray,
    borderRadius: 4,
  },
  tiles: { gap: 12 },
});
