import type { VoucherDocument } from '../types';

interface WithDocuments {
  documents: VoucherDocument[];
}

export const updateDocumentState = <Draft extends WithDocuments>(draft: Draft, document?: VoucherDocument): Draft =>
  document ? { ...draft, documents: [...draft.documents, document] } : draft;

/** A document that has not been saved yet has no id. Its URL identifies it. */
export const deleteDocumentState = <Draft extends WithDocuments>(draft: Draft, document?: VoucherDocument): Draft =>
  document
    ? {
        ...draft,
        documents: draft.documents.filter(({ id, url }) => (id && id !== document.id) || url !== document.url),
      }
    : draft;
