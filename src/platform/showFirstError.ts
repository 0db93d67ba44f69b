/** A phone reads the errors out as they appear. */
export const showFirstError = (): void => {};
