import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { type DownloadRequest, fileActions, type FileToUpload } from '@/services/fileActions';
import type { AppTask } from '@/services/state';
import { companyTask, type Task } from '@/services/task';
import { storeUploads } from '@/ui/images/storeUploads';
import type { OfVoucher } from './draftEdit';
import { openDraftNow } from './openDrafts';
import type { VoucherDocument } from '../types';

interface Picked extends OfVoucher {
  files: FileToUpload[];
  /** At least one of them has not arrived. */
  onFailure: () => void;
}

interface Download extends OfVoucher {
  fileData: DownloadRequest;
  onSuccess?: (path: string, fileType: string) => void;
  onFailure?: (message: string) => void;
}

const { document } = ActionTypes;

/** The attachments of a voucher being composed, of whatever type. */
export const commonVoucherActions = {
  /** Documents whose voucher has been left meanwhile are dropped: they would land in the next one. */
  addDocuments:
    ({ voucherType, files, onFailure }: Picked): Task =>
    (dispatch, getState) => {
      const own = openDraftNow(getState);
      return companyTask({
        ask: () => storeUploads(files, () => own.read() !== undefined),
        done: (stored) => {
          const type = typeForVoucher(document.ADD_DOCUMENT, voucherType);
          stored.forEach((documents) => dispatch(own.change({ type, payload: { documents } })));
          if (stored.length < files.length) onFailure();
        },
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
