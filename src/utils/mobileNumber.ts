/** The ten digits of a number that was copied from a message or a phone book: "+91 98200-12345". */
export const toMobileNumber = (text: string): string =>
  text.replace(/[\s().-]/g, '').replace(/^(\+?91|0)(?=\d{10}$)/, '');
