/** In characters. File systems allow 255 bytes, and a letter of an Indian script takes three. */
const LONGEST_NAME = 80;

/**
 * Characters that some file systems refuse, brackets, which Android cannot read in a file's URI, and marks that reverse
 * the direction of the text, which can disguise an extension.
 */
const FORBIDDEN = /[\p{Cc}<>:"|?*[\]\u202a-\u202e\u2066-\u2069]/gu;

/** Makes names from servers and pickers safe: only the last part is used, and it cannot lead out of the folder. */
export const toPlainFileName = (name: string): string => {
  const lastPart = name.split(/[/\\]/).at(-1) ?? '';
  const plain = lastPart.replace(FORBIDDEN, '').replace(/^[.\s]+|\s+$/g, '');
  const extension = /\.\w{1,10}$/.exec(plain)?.[0] ?? '';
  return plain.slice(0, plain.length - extension.length).slice(0, LONGEST_NAME) + extension || 'file';
};
