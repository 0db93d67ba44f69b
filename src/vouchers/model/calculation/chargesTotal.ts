import { roundOff } from '../../../utils/roundOff';
import { sumOf } from './sumOf';
import type { OtherCharge } from './types';

/** Each charge is rounded on its own, their sum is not. An amount that reads as no number counts 0. */
export const chargesTotal = (charges?: OtherCharge[] | null): number =>
  sumOf(charges ?? [], ({ amount }) => roundOff(amount) || 0);
