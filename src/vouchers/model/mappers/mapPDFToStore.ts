export interface VoucherPdfData {
  pdfUrl: string;
  name: string;
  type: string;
}

export interface PdfReply {
  response?: string;
  meta?: { name?: string; 'content-type'?: string };
}

/** Returns undefined if the reply contains no PDF. */
export const mapPDFToStore = ({ response, meta }: PdfReply): VoucherPdfData | undefined =>
  response && meta ? { pdfUrl: response, name: meta.name ?? '', type: meta['content-type'] ?? '' } : undefined;
