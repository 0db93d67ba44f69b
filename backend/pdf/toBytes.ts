import type PDFDocument from 'pdfkit';

/** Finishes a document. Without a length, `read` returns only its first part in newer versions of Node. */
export const toBytes = (document: InstanceType<typeof PDFDocument>): Buffer => {
  document.end();
  return document.read(document.readableLength) as Buffer;
};
