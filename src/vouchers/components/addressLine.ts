import type { ShippingAddress } from '../model/types';

/** One line that tells the address. Without a street there is none. */
export const addressLine = ({ address, city, state, pincode }: ShippingAddress): string =>
  address ? [address, city, state, pincode].filter(Boolean).join(', ') : '';
