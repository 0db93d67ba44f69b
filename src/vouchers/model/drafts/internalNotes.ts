type InternalNotes = string | string[] | null | undefined;

// Sales and purchase vouchers keep the internal note as a list of one text, notes and journals as the text itself.

export const internalNotesAsList = (notes: InternalNotes): string[] =>
  (Array.isArray(notes) ? notes : [notes]).filter((note) => typeof note === 'string' && note !== '') as string[];

export const internalNotesAsText = (notes: InternalNotes): string => internalNotesAsList(notes).join('\n');
