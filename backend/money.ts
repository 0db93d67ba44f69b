/** Moves the decimal point in the text, because 1.005 * 100 is 100.49999999999999. */
export const toPaise = (rupees: number): number => {
  const [digits, exponent = '0'] = String(rupees).split('e');
  return Math.round(Number(`${digits}e${Number(exponent) + 2}`));
};

export const toRupees = (paise: number): number => paise / 100;

/** Splits an amount in two. If it cannot be halved, the first part is one paisa larger. */
export const halvesOf = (paise: number): [number, number] => [Math.ceil(paise / 2), Math.floor(paise / 2)];

/** As it is written in India: "Rs. 1,25,000.00". */
export const inRupees = (paise: number): string => `Rs. ${withDecimals(toRupees(paise))}`;

export const withDecimals = (rupees: number): string =>
  rupees.toLocaleString('en-IN', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
