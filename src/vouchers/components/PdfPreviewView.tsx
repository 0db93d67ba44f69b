import { PdfView } from '@/platform/pdfView';
import { AppStrings } from '@/resources/AppStrings';
import { ListFailure } from '@/ui/lists/ListFailure';

interface PdfPreviewViewProps {
  pdfURL?: string;
  /** Why there is no document to show. */
  pdfError?: string;
  onFailure: () => void;
  onRetry: () => void;
}

export const PdfPreviewView = ({ pdfURL, pdfError, onFailure, onRetry }: PdfPreviewViewProps) =>
  pdfURL && !pdfError ? (
    <PdfView address={pdfURL} label={AppStrings.preview} onFailure={onFailure} />
  ) : (
    <ListFailure message={pdfError} onRetry={onRetry} />
  );
