import { fileExists, openFolder, pathInFolder } from '@/platform/appFolder';
import { openFile } from '@/platform/openFile';
import { AppStrings } from '@/resources/AppStrings';
import { toPlainFileName } from '@/utils/plainFileName';

const createFile = async (): Promise<string> => openFolder(AppStrings.pavora);

/** The folder in which the app keeps what the user downloads. */
export const fileSystemService = {
  createFile,

  getFileStoragePath: async (fileName: string, fileType = ''): Promise<string> => {
    if (!fileName) throw new Error('Error occured while getting path.');
    // Pictures are stored under a number alone. Without an extension, no app on a phone would open them.
    const [, format] = (!fileName.includes('.') && /^image\/(\w+)$/.exec(fileType)) || [];
    return pathInFolder(await createFile(), toPlainFileName(format ? `${fileName}.${format}` : fileName));
  },

  checkIfFileExists: async (path: string): Promise<boolean> => fileExists(path),

  openFileUsingNativeApp: openFile,
};
