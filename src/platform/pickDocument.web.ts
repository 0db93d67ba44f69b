import { chooseFiles } from './fileInput';
import type { PickedDocument } from './pickDocument';

export const pickDocument = async (): Promise<PickedDocument | undefined> => {
  const [file] = await chooseFiles({});
  return file && { name: file.name, size: file.size, type: file.type, uri: URL.createObjectURL(file) };
};
