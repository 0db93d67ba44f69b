/** File systems take names of up to 255 bytes, and a letter of an Indian script needs three. */
const LONGEST_NAME = 80;

/**
 * What some file system refuses, the brackets that Android reads in no file's address, and the marks that turn the
 * reading direction and so disguise an extension.
 */
const FORBIDDEN = /[\p{Cc}<>:"|?*[\]\u202a-\u202e\u2066-\u2069]/gu;

/** Names come from servers and pickers: only the last part counts, and never one that leads out of the folder. */
export const toPlainFileName = (name: string): string => {
  const lastPart = name.split(/[/\\]/).at(-1) ?? '';
  const plain = lastPart.replace(FORBIDDEN, '').replace(/^[.\s]+|\s+$/g, '');
  const extension = /\.\w{1,10}$/.exec(plain)?.[0] ?? '';
  return plain.slice(0, plain.length - extension.length).slice(0, LONGEST_NAME) + extension || 'file';
};
