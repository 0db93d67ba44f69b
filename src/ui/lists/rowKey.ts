/** The id that the backend gave the row, else its position. */
export const rowKey = (row: unknown, position: number): string => {
  const { _id, id } = (row ?? {}) as { _id?: unknown; id?: unknown };
  return String(_id ?? id ?? position);
};
