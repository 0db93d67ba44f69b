import { INDIA_UTC_OFFSET } from './months';

/** The financial year that contains `now`: 1 April to 31 March in Indian time. Both ends are returned in UTC. */
export const financialYear = (now = new Date()): { startDate: string; endDate: string } => {
  const today = new Date(now.getTime() + INDIA_UTC_OFFSET);
  const year = today.getUTCFullYear() - (today.getUTCMonth() < 3 ? 1 : 0);
  const start = (inYear: number) => Date.UTC(inYear, 3, 1) - INDIA_UTC_OFFSET;
  return { startDate: new Date(start(year)).toISOString(), endDate: new Date(start(year + 1) - 1).toISOString() };
};
