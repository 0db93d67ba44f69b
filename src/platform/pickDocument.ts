import { getDocumentAsync } from 'expo-document-picker';

export interface PickedDocument {
  name: string;
  size?: number;
  /** Media type, where the phone knows it. */
  type?: string;
  uri: string;
}

/** Lets the user pick one file of any kind. Returns nothing if the user cancels. */
export const pickDocument = async (): Promise<PickedDocument | undefined> => {
  const { assets } = await getDocumentAsync();
  const document = assets?.[0];
  return document && { name: document.name, size: document.size, type: document.mimeType, uri: document.uri };
};
