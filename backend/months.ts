/** A month as it is in India, whatever the zone of the machine: "2026-04". Months sort by time. */
export type Month = string;

/** How far its clocks are ahead of UTC, in milliseconds. */
export const INDIA = 5.5 * 3_600_000;

export const monthOf = (instant: string): Month => new Date(Date.parse(instant) + INDIA).toISOString().slice(0, 7);

/** The instant in UTC at which a month starts. */
export const startOf = (month: Month): string => new Date(Date.parse(`${month}-01T00:00:00Z`) - INDIA).toISOString();

/** Both ends of a period belong to it, so that what follows starts here. */
export const justAfter = (instant: string): string => new Date(Date.parse(instant) + 1).toISOString();
