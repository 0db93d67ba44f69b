import { askPermission } from '@/platform/askPermission';

interface Answers {
  cbSuccess: () => void;
  /** The user has said no, now or for good. */
  cbFailure: () => void;
}

export const requestCameraPermission = async ({ cbSuccess, cbFailure }: Answers): Promise<void> => {
  const isGranted = await askPermission('camera').catch(() => false);
  if (isGranted) cbSuccess();
  else cbFailure();
};
