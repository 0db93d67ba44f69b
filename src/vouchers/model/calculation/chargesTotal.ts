import { roundOff } from '../../../utils/roundOff';
import { sumOf } from './sumOf';
import type { OtherCharge } from './types';

/** Rounds each charge, but not their sum. An amount that is not a number counts as 0. */
export const chargesTotal = (charges?: OtherCharge[] | null): number =>
  sumOf(charges ?? [], ({ amount }) => roundOff(amount) || 0);
