import type { AccountGroupNode } from './types';

export const emptyGroup: AccountGroupNode = {
  id: '',
  accountGroup: '',
  path: '',
  secondary: [],
  totalValue: 0,
  totalCredit: 0,
  totalDebit: 0,
};

/** What is listed below a group; an account has nothing below it. */
export const entriesOf = ({ secondary }: AccountGroupNode): AccountGroupNode[] =>
  typeof secondary === 'string' ? [] : secondary;

/** The group's name, or the account's. */
export const labelOf = ({ accountGroup, secondary }: AccountGroupNode): string =>
  accountGroup || (typeof secondary === 'string' ? secondary : '');
