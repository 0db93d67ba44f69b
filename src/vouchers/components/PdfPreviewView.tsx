import { StyleSheet, View } from 'react-native';
import { PdfView } from '@/platform/pdfView';
import { AppStrings } from '@/resources/AppStrings';
import { emptyListText } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';

interface PdfPreviewViewProps {
  pdfURL?: string;
  /** Why there is no address. */
  pdfError?: string;
}

export const PdfPreviewView = ({ pdfURL, pdfError = '' }: PdfPreviewViewProps) =>
  pdfURL ? (
    <PdfView address={pdfURL} label={AppStrings.preview} />
  ) : (
    <View accessibilityLiveRegion="polite" style={styles.failed}>
      <TextLabel style={emptyListText} text={pdfError} />
    </View>
  );

const styles = StyleSheet.create({
  failed: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
