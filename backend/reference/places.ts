import places from './pincodes.json';

/** Where a postal code lies. The places come from GeoNames (CC BY 4.0). */
export const findPlace = (pincode: string): (typeof places)[number] | undefined => {
  const code = /^\d{6}$/.test(pincode) ? Number(pincode) : NaN;
  return places.find(({ ranges }) => ranges.some(([first, last = first]) => first <= code && code <= last));
};
