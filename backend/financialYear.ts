import { INDIA } from './months';

/** 1 April to 31 March in India, whatever the zone of the machine, as instants in UTC. */
export const financialYear = (now = new Date()): { startDate: string; endDate: string } => {
  const today = new Date(now.getTime() + INDIA);
  const year = today.getUTCFullYear() - (today.getUTCMonth() < 3 ? 1 : 0);
  const start = (inYear: number) => Date.UTC(inYear, 3, 1) - INDIA;
  return { startDate: new Date(start(year)).toISOString(), endDate: new Date(start(year + 1) - 1).toISOString() };
};
