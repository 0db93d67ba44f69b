import type PDFDocument from 'pdfkit';

/** Ends a document. Asked for no length, newer Nodes hand over only its first part. */
export const toBytes = (document: InstanceType<typeof PDFDocument>): Buffer => {
  document.end();
  return document.read(document.readableLength) as Buffer;
};
