/** Through the decimal text, because 1.005 * 100 is 100.49999999999999. */
export const toPaise = (rupees: number): number => {
  const [digits, exponent = '0'] = String(rupees).split('e');
  return Math.round(Number(`${digits}e${Number(exponent) + 2}`));
};

export const toRupees = (paise: number): number => paise / 100;
