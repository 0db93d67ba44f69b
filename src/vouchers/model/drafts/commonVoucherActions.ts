import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { type DownloadRequest, fileActions, type FileToUpload, storeFile } from '@/services/fileActions';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import type { OfVoucher } from './draftEdit';
import { openDraftNow } from './openDrafts';
import type { VoucherDocument } from '../types';

interface Upload {
  data: FileToUpload;
  /** Receives fractions from 0 to 1. */
  onProgress?: (fraction: number) => void;
}

interface Download extends OfVoucher {
  fileData: DownloadRequest;
  onSuccess?: (path: string, fileType: string) => void;
  onFailure?: (message: string) => void;
}

const { document } = ActionTypes;

const uploadDocument = ({ data, onProgress }: Upload): Promise<VoucherDocument> => storeFile(data, onProgress);

/** The attachments of a voucher being composed, of whatever type. */
export const commonVoucherActions = {
  uploadDocument,

  /** A document whose voucher has been left meanwhile is dropped: it would land in the next one. */
  addDocument:
    ({ voucherType, onSuccess, onFailure, ...upload }: Upload & OfVoucher & Callbacks): Task =>
    (dispatch, getState) => {
      const own = openDraftNow(getState);
      return companyTask({
        ask: () => uploadDocument(upload),
        done: (documents) => {
          dispatch(own.change({ type: typeForVoucher(document.ADD_DOCUMENT, voucherType), payload: { documents } }));
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  /** Takes the attachment off the voucher; the stored file stays. */
  deleteDocument:
    ({ data, voucherType }: OfVoucher & { data: VoucherDocument }): AppTask =>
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
