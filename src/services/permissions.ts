import { askPermission } from '@/platform/askPermission';

interface Answers {
  cbSuccess: () => void;
  /** Called if the user refuses now, or has refused for good. */
  cbFailure: () => void;
}

export const requestCameraPermission = async ({ cbSuccess, cbFailure }: Answers): Promise<void> => {
  const isGranted = await askPermission('camera').catch(() => false);
  if (isGranted) cbSuccess();
  else cbFailure();
};
