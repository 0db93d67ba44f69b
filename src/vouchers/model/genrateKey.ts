/** Identifies a journal line while it is edited, such as "_0_" for the first one. */
export const genrateKey = (_name: string | undefined, index: number): string => `_${index}_`;
