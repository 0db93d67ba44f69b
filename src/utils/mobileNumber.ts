/**
 * The ten digits of a number that was copied from a message or a phone book: "+91 98200-12345". iPhones put invisible
 * characters around it. Letters stay, because a search text such as "Shop 120" is not a phone number.
 */
export const toMobileNumber = (text: string): string =>
  text.replace(/[\s().\p{Pd}\p{Cf}]/gu, '').replace(/^(\+?91|0)(?=\d{10}$)/, '');
