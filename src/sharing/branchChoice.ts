import { AppStrings } from '@/resources/AppStrings';

interface BranchEntry {
  id: string;
  name: string;
}

export const ALL_BRANCHES: BranchEntry = { id: 'all', name: AppStrings.All };

const isAll = (id: string) => id === ALL_BRANCHES.id;

/**
 * Returns the ticked ids after a tap. "All" ticks or unticks every branch, and is itself ticked while all branches are.
 */
export const toggleBranch = (ticked: readonly string[], tapped: string, branches: readonly BranchEntry[]): string[] => {
  const all = [ALL_BRANCHES.id, ...branches.map(({ id }) => id)];
  if (ticked.includes(tapped)) return isAll(tapped) ? [] : ticked.filter((id) => id !== tapped && !isAll(id));
  if (isAll(tapped)) return all;
  const chosen = [...ticked.filter((id) => !isAll(id)), tapped];
  return chosen.length === branches.length ? all : chosen;
};
