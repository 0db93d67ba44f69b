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

/** A group somewhere below another one, or the empty group: it has nothing in the period. */
export const findBelow = (group: AccountGroupNode, path: string): AccountGroupNode => {
  const groups = entriesOf(group).filter(({ accountGroup }) => accountGroup);
  return (
    groups.find((entry) => entry.path === path) ??
    groups.map((entry) => findBelow(entry, path)).find((found) => found !== emptyGroup) ??
    emptyGroup
  );
};
