import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { type DownloadRequest, fileActions, type FileToUpload } from '@/services/fileActions';
import type { AppTask } from '@/services/state';
import { companyTask, type Task } from '@/services/task';
import { storeUploads } from '@/ui/images/storeUploads';
import type { WithVoucherType } from './draftEdit';
import { getDraftHandle } from './openDrafts';
import type { VoucherDocument } from '../types';

interface Picked extends WithVoucherType {
  files: FileToUpload[];
  /** Called if at least one file could not be uploaded. */
  onFailure: () => void;
}

interface Download extends WithVoucherType {
  fileData: DownloadRequest;
  onSuccess?: (path: string, fileType: string) => void;
  onFailure?: (message: string) => void;
}

const { document } = ActionTypes;

/** Adds, removes and downloads the attachments of a voucher draft of any type. */
export const commonVoucherActions = {
  /** Drops uploads that finish after the user has left the voucher: they would end up in the next one. */
  addDocuments:
    ({ voucherType, files, onFailure }: Picked): Task =>
    (dispatch, getState) => {
      const draftHandle = getDraftHandle(getState);
      return companyTask({
        ask: () => storeUploads(files, () => draftHandle.read() !== undefined),
        done: (stored) => {
          const type = typeForVoucher(document.ADD_DOCUMENT, voucherType);
          stored.forEach((documents) => dispatch(draftHandle.scopeAction({ type, payload: { documents } })));
          if (stored.length < files.length) onFailure();
        },
      });
    },

  /** Removes the attachment from the voucher, but keeps the stored file. */
  deleteDocument:
    ({ data, voucherType }: WithVoucherType & { data: VoucherDocument }): AppTask =>
    (dispatch) => {
      dispatch({ type: typeForVoucher(document.DELETE_DOCUMENT, voucherType), payload: { documents: data } });
    },

  downloadDocument:
    ({ fileData, voucherType, onSuccess, onFailure }: Download): Task =>
    (dispatch) =>
      companyTask({
        ask: () => fileActions.download({ fileData }),
        done: () => {
          dispatch({ type: typeForVoucher(document.DOWNLOAD_DOCUMENT, voucherType) });
          onSuccess?.(fileData.saveToPath, fileData.fileType);
        },
        failed: onFailure,
      }),
};
