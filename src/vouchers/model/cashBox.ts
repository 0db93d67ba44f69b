/** Whether a ledger account is the cash box. The backend creates one under this name for every company. */
export const isCashBox = ({ name }: { name?: string }): boolean => name === 'Cash';
