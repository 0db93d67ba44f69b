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

/** The groups and accounts directly below a group. An account has none. */
export const entriesOf = ({ secondary }: AccountGroupNode): AccountGroupNode[] =>
  typeof secondary === 'string' ? [] : secondary;

/** The name of the group or account. */
export const labelOf = ({ accountGroup, secondary }: AccountGroupNode): string =>
  accountGroup || (typeof secondary === 'string' ? secondary : '');

/**
 * Finds a group at any depth. Returns `emptyGroup` if it is missing, because reports leave out groups without amounts.
 */
export const findBelow = (group: AccountGroupNode, path: string): AccountGroupNode => {
  const groups = entriesOf(group).filter(({ accountGroup }) => accountGroup);
  return (
    groups.find((entry) => entry.path === path) ??
    groups.map((entry) => findBelow(entry, path)).find((found) => found !== emptyGroup) ??
    emptyGroup
  );
};
