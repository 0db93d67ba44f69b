/** What a browser has downloaded lies out of reach of the page. */
export const readPicture = async (_path: string): Promise<string> => {
  throw new Error('Not in a browser');
};
