type InternalNotes = string | string[] | null | undefined;

// Sales and purchase vouchers store the internal note as a list with one text. Credit notes, debit notes and journals
// store the text itself.

export const internalNotesAsList = (notes: InternalNotes): string[] =>
  (Array.isArray(notes) ? notes : [notes]).filter((note) => typeof note === 'string' && note !== '') as string[];

export const internalNotesAsText = (notes: InternalNotes): string => internalNotesAsList(notes).join('\n');
