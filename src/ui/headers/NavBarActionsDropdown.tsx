import { HeaderMenu } from './HeaderMenu';

interface NavBarActionsDropdownProps<Entry extends { value: string }> {
  data?: readonly Entry[];
  onNavBarActionItemClick?: (value: string, position: number, data: readonly Entry[]) => void;
}

export const NavBarActionsDropdown = <Entry extends { value: string }>({
  data = [],
  onNavBarActionItemClick,
}: NavBarActionsDropdownProps<Entry>) => (
  <HeaderMenu data={data} onChangeText={(...choice) => onNavBarActionItemClick?.(...choice)} />
);
