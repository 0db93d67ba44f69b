import type { ActionSheetRequest } from './systemActionSheet';

export const systemActionSheet:
  ((request: ActionSheetRequest, onChoice: (position: number) => void) => void) | undefined = undefined;
