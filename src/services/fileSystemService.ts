import { fileExists, openFolder, pathInFolder } from '@/platform/appFolder';
import { openFile } from '@/platform/openFile';
import { AppStrings } from '@/resources/AppStrings';
import { toPlainFileName } from '@/utils/plainFileName';

const createFile = async (): Promise<string> => openFolder(AppStrings.pavora);

/** The folder in which the app keeps what the user downloads. */
export const fileSystemService = {
  createFile,

  getFileStoragePath: async (fileName: string): Promise<string> => {
    if (!fileName) throw new Error('Error occured while getting path.');
    return pathInFolder(await createFile(), toPlainFileName(fileName));
  },

  checkIfFileExists: async (path: string): Promise<boolean> => fileExists(path),

  openFileUsingNativeApp: openFile,
};
