import { roundOff } from '@/utils/roundOff';
import type { OtherCharge } from './types';

/** Each charge is rounded on its own. An amount that reads as no number counts 0. */
export const chargesTotal = (charges?: OtherCharge[] | null): number =>
  roundOff((charges ?? []).reduce((sum, { amount }) => sum + (roundOff(amount) || 0), 0));
