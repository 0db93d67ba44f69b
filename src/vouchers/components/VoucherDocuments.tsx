import { useRef, useState } from 'react';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { connectScreen } from '@/screen/connectScreen';
import { checkForErrors } from '@/services/errors';
import { fileSystemService } from '@/services/fileSystemService';
import { DOCUMENT_SELECTION_OPTIONS } from '@/services/pickedFile';
import type { AppDispatch } from '@/services/state';
import { pickUploads } from '@/ui/images/pickUploads';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { replaceSpaceWithUnderscore } from '@/utils/format';
import { commonVoucherActions } from '../model/drafts/commonVoucherActions';
import type { VoucherDocument } from '../model/types';
import type { VoucherTypeKey } from '../model/voucherConfigurator';
import { UploadDocumentSection } from './UploadDocumentSection';

interface VoucherDocumentsProps {
  voucherType: VoucherTypeKey;
  documents: VoucherDocument[];
  canEdit: boolean;
  /** Called when an upload starts or ends, since a voucher can't be saved before its documents have arrived. */
  onUploading: (isUploading: boolean) => void;
  onFailure: (message: string) => void;
  dispatch: AppDispatch;
}

const { addDocuments, deleteDocument, downloadDocument } = commonVoucherActions;

const Documents = ({ voucherType, documents, canEdit, onUploading, onFailure, dispatch }: VoucherDocumentsProps) => {
  const sources = useRef<OptionActionSheet>(null);
  const [isUploading, setIsUploading] = useState(false);

  const setUploading = (isRunning: boolean) => {
    setIsUploading(isRunning);
    onUploading(isRunning);
  };
  const attach = async (source: string) => {
    const picked = await pickUploads(source, { multiple: true, onPreparing: () => setUploading(true) }).catch(
      (failure: unknown) => onFailure(checkForErrors(failure)),
    );
    // If the user has left the voucher meanwhile, the files would end up in the next one.
    const isLeft = sources.current === null;
    if (picked?.length && !isLeft) {
      setUploading(true);
      const tellFailure = () => onFailure(ErrorTexts.imageUploadFailure);
      await dispatch(addDocuments({ files: picked, voucherType, onFailure: tellFailure }));
    }
    setUploading(false);
  };

  const open = async ({ name, url, fileType }: VoucherDocument) => {
    const saveToPath = await fileSystemService.getFileStoragePath(replaceSpaceWithUnderscore(name), fileType);
    const onSuccess = fileSystemService.openFileUsingNativeApp;
    await dispatch(downloadDocument({ fileData: { saveToPath, url, fileType }, voucherType, onSuccess, onFailure }));
  };

  return (
    <>
      <UploadDocumentSection
        canEdit={canEdit}
        documents={documents}
        isUploading={isUploading}
        onDeletePress={(data) => dispatch(deleteDocument({ data, voucherType }))}
        onOpenPress={(document) => void open(document).catch(() => onFailure(ErrorTexts.somethingWentWrong))}
        onUploadPress={() => sources.current?.show()}
      />
      <OptionActionSheet
        onActionSelect={(source) => void attach(source)}
        options={DOCUMENT_SELECTION_OPTIONS}
        ref={sources}
      />
    </>
  );
};

/** Lets the user upload, open and delete a voucher's attachments. */
export const VoucherDocuments = connectScreen()(Documents);
