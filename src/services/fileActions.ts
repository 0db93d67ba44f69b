import { debounce } from 'es-toolkit';
import { type DownloadResult, downloadFile } from '@/platform/downloadFile';
import { sendFile } from '@/platform/sendFile';
import { AppStrings } from '@/resources/AppStrings';
import { companyAuthFetch, extractData } from './http';
import { path } from './path';
import { selectedCompanyId } from './task';
import { NETWORK_ERROR, TIME_LIMIT } from './waiting';

/** A file that the user has picked, ready to be uploaded. */
export interface FileToUpload {
  fileName: string;
  fileSize?: number;
  /** The MIME type, or the file extension if the type is not known. */
  type: string;
  /** The file's URI on the device. */
  uri: string;
}

/** An uploaded file, in the form in which records store it. */
export interface StoredFile {
  name: string;
  url: string;
  fileType: string;
}

export interface SignedUploadUrl {
  /** The app uploads the file to this URL, by HTTP PUT and without a token. */
  signedUrl: string;
  /** The file's public URL after the upload. */
  url: string;
}

export interface FileUploadResult {
  signedURLresponse: SignedUploadUrl;
  uploadResponse: void;
}

export interface DownloadRequest {
  url: string;
  saveToPath: string;
  fileType: string;
}

type OnProgress = (fraction: number) => void;

export const getAWSSignedURL = ({
  companyId,
  data,
}: {
  companyId: string;
  data: { fileType: string };
}): Promise<SignedUploadUrl> =>
  companyAuthFetch.post(path`/i-companies/${companyId}/aws/signed-url`, data).then(extractData);

/** An upload may take long, but fails after `TIME_LIMIT` without progress. Otherwise its form would wait for ever. */
const uploadUnlessStalled = (address: string, file: FileToUpload, onProgress?: OnProgress) =>
  new Promise<number | undefined>((resolve) => {
    const giveUp = debounce(() => resolve(undefined), TIME_LIMIT);
    giveUp();
    void sendFile(address, file, (fraction) => {
      giveUp();
      onProgress?.(fraction);
    })
      .catch(() => undefined)
      .then((status) => {
        giveUp.cancel();
        resolve(status);
      });
  });

/** Rejects with `undefined` if the file store refuses the file: the caller has its own text for that. */
const uploadFile = async (address: string, file: FileToUpload, onProgress?: OnProgress): Promise<void> => {
  if (!address) throw new Error('Upload failed due to invalid url.');
  if (!file) throw new Error('No upload data.');
  const status = await uploadUnlessStalled(address, file, onProgress);
  if (status === 200) return;
  console.log('Upload failed:', status ?? 'no answer');
  await Promise.reject(status === undefined ? NETWORK_ERROR : undefined);
};

/** Files bypass the REST API: the backend returns an upload URL for each, and the app sends the file there. */
export const fileActions = {
  upload: async ({
    fileData,
    onProgress,
  }: {
    fileData: FileToUpload;
    onProgress?: OnProgress;
  }): Promise<FileUploadResult> => {
    if (!fileData.type) throw new Error(AppStrings.errInvalidFileType);
    const companyId = await selectedCompanyId();
    const signedURLresponse = await getAWSSignedURL({ companyId, data: { fileType: fileData.type } });
    const uploadResponse = await uploadFile(signedURLresponse.signedUrl, fileData, onProgress);
    return { signedURLresponse, uploadResponse };
  },

  download: async ({ fileData }: { fileData: DownloadRequest }): Promise<{ downloadResponse: DownloadResult }> => {
    if (!fileData.url) throw new Error(AppStrings.errNoDownloadUrl);
    return { downloadResponse: await downloadFile(fileData.url, fileData.saveToPath) };
  },
};

/** Uploads a file, and returns what a record stores about it. */
export const storeFile = async (file: FileToUpload): Promise<StoredFile> => {
  const { signedURLresponse } = await fileActions.upload({ fileData: file });
  return { name: file.fileName, url: signedURLresponse.url, fileType: file.type };
};
