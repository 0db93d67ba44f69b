/** The ledger account for cash. The backend creates one under this name for every company. */
export const CASH_BOX = { name: 'Cash' };

export const isCashBox = ({ name }: { name?: string }): boolean => name === CASH_BOX.name;
