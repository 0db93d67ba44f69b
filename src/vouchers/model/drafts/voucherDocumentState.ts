import type { VoucherDocument } from '../types';

interface WithDocuments {
  documents: VoucherDocument[];
}

export const updateDocumentState = <Draft extends WithDocuments>(draft: Draft, document?: VoucherDocument): Draft =>
  document ? { ...draft, documents: [...draft.documents, document] } : draft;

/** A document that is not saved yet has no id: then its address alone tells it. */
export const deleteDocumentState = <Draft extends WithDocuments>(draft: Draft, document?: VoucherDocument): Draft =>
  document
    ? {
        ...draft,
        documents: draft.documents.filter(({ id, url }) => (id && id !== document.id) || url !== document.url),
      }
    : draft;
