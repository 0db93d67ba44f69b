import { askPermission } from '@/platform/askPermission';

interface Answers {
  cbSuccess?: () => void;
  /** The user has said no, now or for good. */
  cbFailure?: () => void;
}

const request = async (what: 'camera' | 'storage', { cbSuccess, cbFailure }: Answers): Promise<void> => {
  const isGranted = await askPermission(what).catch(() => false);
  if (isGranted) cbSuccess?.();
  else cbFailure?.();
};

/** Asked before a file is put among the phone's downloads. */
export const requestStoragePermission = (answers: Answers = {}): Promise<void> => request('storage', answers);

export const requestCameraPermission = (answers: Answers = {}): Promise<void> => request('camera', answers);
