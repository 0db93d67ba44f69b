import type { ReactNode } from 'react';
import { AppStrings } from '@/resources/AppStrings';
import { SearchNotFoundView } from '@/ui/lists/SearchNotFoundView';

interface PartyNotFoundViewProps {
  searchText: string;
  /** Shown below the text, such as a button that adds the party. */
  children?: ReactNode;
}

export const PartyNotFoundView = ({ searchText, children }: PartyNotFoundViewProps) => (
  <SearchNotFoundView searchText={searchText} text={searchText ? AppStrings.partyNotFound : AppStrings.noPartiesFound}>
    {children}
  </SearchNotFoundView>
);
