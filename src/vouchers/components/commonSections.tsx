import { AppStrings } from '@/resources/AppStrings';
import type { SupplierDetails, VoucherDocument, VoucherDraft, VoucherTransaction } from '../model/types';
import type { VoucherTypeKey } from '../model/voucherConfigurator';
import { InternalPurposeSection } from './InternalPurposeSection';
import { VoucherDetailsSection } from './VoucherDetailsSection';
import { VoucherDocuments } from './VoucherDocuments';
import type { VoucherAmounts } from './voucherRowTexts';
import type { VoucherSection } from './VoucherSections';

/** The summary screen of every voucher type passes these props to its sections. */
export interface ShownVoucher {
  draft: VoucherDraft &
    VoucherAmounts &
    SupplierDetails & {
      internalNotes?: string | string[];
      sendReceipt?: boolean;
      documents?: VoucherDocument[];
      items?: unknown[];
      accountList?: unknown[];
      transaction?: VoucherTransaction;
    };
  voucherType: VoucherTypeKey;
  canEdit: boolean;
}

type Parts = Partial<Record<'showVerifiedBy' | 'showInternalNotes' | 'showSendReceipt', boolean>>;

interface DocumentEvents {
  onFailure: (message: string) => void;
  onUploading: (isUploading: boolean) => void;
}

export const detailsSection = (
  voucher: ShownVoucher,
  { title = AppStrings.voucherDetails, unfilledRowTitle }: { title?: string; unfilledRowTitle?: string } = {},
): VoucherSection => ({
  key: 'voucherDetails',
  title,
  tag: voucher.draft.reconciled ? AppStrings.reconciled : undefined,
  content: <VoucherDetailsSection {...voucher} unfilledRowTitle={unfilledRowTitle} />,
});

export const internalPurposeSection = (voucher: ShownVoucher, parts?: Parts): VoucherSection => ({
  key: 'internalPurpose',
  title: AppStrings.forInternalPurpose,
  content: <InternalPurposeSection {...voucher} {...parts} />,
});

export const documentsSection = (
  { draft: { documents = [] }, ...voucher }: ShownVoucher,
  events: DocumentEvents,
): VoucherSection => ({
  key: 'uploadDocument',
  title: AppStrings.uploadDocument,
  isEmpty: documents.length === 0,
  content: <VoucherDocuments {...voucher} {...events} documents={documents} />,
});
