/** Identifies a journal line while it is edited: "_0_" is the first. */
export const genrateKey = (_name: string | undefined, index: number): string => `_${index}_`;
