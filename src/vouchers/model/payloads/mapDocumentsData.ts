import { pick } from 'es-toolkit';
import type { VoucherDocument } from '../types';

/** A document that was just uploaded has no id yet. */
const mapDocument = (document: VoucherDocument): VoucherDocument => pick(document, ['id', 'fileType', 'url', 'name']);

export const mapDocumentsData = (documents: VoucherDocument[] | null | undefined): VoucherDocument[] =>
  (documents ?? []).map(mapDocument);
