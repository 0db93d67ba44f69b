import { createSelector } from '@reduxjs/toolkit';
import { companiesAccountsActions } from '@/company/companiesAccountsActions';
import type { CompanyAccount } from '@/company/types';
import type { PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import { partyActions } from './partyActions';
import type { InternalNote, Party } from './types';

/** A row of the parties tab: a party or a ledger account. */
export interface PartyListEntry {
  /** The party's id. Absent for an account that belongs to no party. */
  id?: string;
  refAccountId?: string;
  name: string;
  aliasName?: string;
  address?: string;
  gstBusinessType?: string;
  relationType?: string;
}

export const accountToEntry = ({ id, name, aliasName, businessId, business }: CompanyAccount): PartyListEntry => ({
  id: businessId || undefined,
  refAccountId: id,
  name,
  aliasName,
  address: business?.address,
  gstBusinessType: business?.gstBusinessType,
  relationType: business?.relationType,
});

/** The company's parties of the type chosen in the filter. */
export const partyPages: PageSource<PartyListEntry> = {
  load: partyActions.getPartiesList,
  pagesOf: ({ parties: { partiesListData } }) => ({ ...partiesListData, rows: partiesListData.partiesList }),
};

export const internalNotePages: PageSource<InternalNote, { partyId: string }> = {
  load: partyActions.getInternalNotes,
  pagesOf: ({ internalNotes }) => ({ ...internalNotes, rows: internalNotes.internalNotesList }),
};

const accountEntries = createSelector(
  ({ receiptAccounts }: AppState) => receiptAccounts.accountList,
  (accounts) => accounts.map(accountToEntry),
);

export const partySearchPages: PageSource<Party, { searchText: string }> = {
  load: partyActions.searchParty,
  pagesOf: ({ parties: { partiesListData } }) => ({ ...partiesListData, rows: partiesListData.partiesList }),
};

export const transporterPages: PageSource<Party, { searchText: string }> = {
  ...partySearchPages,
  load: partyActions.getPartyTransporterDetail,
};

/** All ledger accounts of the company, including those of its parties. */
export const accountPages: PageSource<PartyListEntry> = {
  load: companiesAccountsActions.getPaginatedCompanyAccount,
  pagesOf: (state) => ({
    rows: accountEntries(state),
    totalPages: state.receiptAccounts.totalPage,
    loadedBy: state.receiptAccounts.loadedBy,
  }),
};
