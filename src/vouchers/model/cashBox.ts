/** Whether a ledger account is the cash box: every company has one, and the backend knows it by this name. */
export const isCashBox = ({ name }: { name?: string }): boolean => name === 'Cash';
