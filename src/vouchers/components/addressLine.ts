import { startCase } from '@/utils/format';
import type { ShippingAddress } from '../model/types';

/** One line that tells the address. Without a street there is none. */
export const addressLine = ({ address, city, state, pincode }: ShippingAddress): string =>
  address ? [address, city, state, pincode].map((part) => startCase(String(part ?? ''))).join(', ') : '';
