import { StyleSheet } from 'react-native';
import Pdf from 'react-native-pdf';
import { AppColors } from '@/resources/AppColors';

/** Shows the PDF at a web address, as wide as the screen. */
export const PdfView = ({ address, onFailure }: { address: string; label: string; onFailure: () => void }) => (
  <Pdf fitPolicy={0} onError={onFailure} source={{ uri: address }} style={styles.pdf} trustAllCerts={false} />
);

const styles = StyleSheet.create({
  pdf: { flex: 1, width: '100%', backgroundColor: AppColors.white },
});
