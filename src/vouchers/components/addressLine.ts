import type { ShippingAddress } from '../model/types';

/** The address in one line. Empty if there is no street. */
export const addressLine = ({ address, city, state, pincode }: ShippingAddress): string =>
  address ? [address, city, state, pincode].filter(Boolean).join(', ') : '';
