/** A number from 1 to 100000000 as text: the file name of a picture that has none. */
export const genrateRandomString = (): string => String(Math.floor(Math.random() * 1e8) + 1);
