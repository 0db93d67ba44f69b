import { partition, unionBy } from 'es-toolkit';
import { ActionTypes } from '@/services/ActionTypes';
import type { Contact } from '@/company/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { appendPage, OUTDATED } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type {
  AccountStatementEntry,
  BalanceSummary,
  CurrentBalanceReply,
  Party,
  PartyDesignCodeEntry,
  PartyProfile,
  PartyRelation,
  PartySalesDiscount,
  PartyVoucherTypeSummary,
} from './types';

/** Stands for a value that has not been loaded. */
type Blank = '';

/** The profile that was loaded last. Its `team` is split into the primary contact and the secondary contacts. */
export interface PartyDetails extends Omit<
  PartyProfile,
  'name' | 'account' | 'creditDays' | 'relationType' | 'team' | 'primaryContactId'
> {
  account: { name: string; balance: number | Blank; balanceDate: string; isDebit: boolean | Blank };
  creditDays?: number | Blank;
  relationType?: PartyRelation | Blank;
  secondaryContacts?: Contact[];
  /** An empty contact until a profile has loaded, then a list with at most one contact. */
  primaryContact?: Contact[] | Partial<Contact>;
}

export interface StatementPeriod {
  /** "This Year", "This Month", "This Week" or "Custom". Only "Custom" has dates. */
  by: string;
  startDate: string;
  endDate: string;
}

export interface PartiesState {
  /** The party list, the party search and the party app's list of businesses all store their rows here. */
  partiesListData: {
    partiesList: Party[];
    totalPages: number;
    /** Identifies the list on screen that loaded these rows. */
    loadedBy?: string;
  };
  openingBalance?: BalanceSummary | Blank | 0;
  closingBalance?: BalanceSummary | Blank | 0;
  statement: {
    list: AccountStatementEntry[];
    totalPages: number;
    /** Identifies the list on screen that loaded these rows. */
    loadedBy?: string;
  };
  voucherSummary: PartyVoucherTypeSummary[];
  partyListFilter: { partyType: { value: string; key?: PartyRelation } };
  filter: StatementPeriod;
  /** Negative for a credit balance. */
  currentBalance: number;
  partyDetails: PartyDetails;
  partySalesDicount: PartySalesDiscount[];
  partyDesignCode: PartyDesignCodeEntry[];
}

declare module '@/services/state' {
  interface AppState {
    parties: PartiesState;
  }
  interface ActionPayloads extends PayloadsOf<typeof partiesReducer> {}
}

const noBalances = { openingBalance: '', closingBalance: '' } as const;
const noStatement = { list: [], totalPages: 0 };
const thisYear: StatementPeriod = { by: AppStrings.thisYear, startDate: '', endDate: '' };

const unknownProfile: PartyDetails = {
  logoImage: undefined,
  account: { balance: '', balanceDate: '', isDebit: '', name: '' },
  address: '',
  aliasName: '',
  gstBusinessType: '',
  gstin: '',
  id: '',
  pancard: '',
  city: '',
  code: '',
  country: '',
  pincode: '',
  creditDays: '',
  relationType: '',
  state: '',
  shipping: [],
  bankDetails: [],
};

const initialState: PartiesState = {
  partiesListData: { partiesList: [], totalPages: 0 },
  openingBalance: undefined,
  closingBalance: undefined,
  statement: noStatement,
  voucherSummary: [],
  partyListFilter: { partyType: { value: AppConstants.ALL_FILTER } },
  filter: thisYear,
  currentBalance: 0,
  partyDetails: {
    ...unknownProfile,
    _id: '',
    transporterIds: [],
    primaryContact: { phone: '', name: '', email: '', id: undefined, profileImage: undefined },
  },
  partySalesDicount: [],
  partyDesignCode: [],
};

export const toPartyDetails = ({ team = [], primaryContactId, ...profile }: PartyProfile): PartyDetails => {
  const [primaryContact, secondaryContacts] = partition(team, ({ id }) => String(id) === String(primaryContactId));
  return { ...profile, primaryContact, secondaryContacts };
};

interface PartyRows {
  partiesList: Party[];
  totalPages: number;
  clear?: boolean;
  loadedBy?: string;
}

const storeRows = ({ partiesListData }: PartiesState, { partiesList, totalPages, clear, loadedBy }: PartyRows) => {
  if (clear) partiesListData.partiesList = partiesList.map((party) => ({ ...party, isSelected: false }));
  else appendPage(partiesListData.partiesList, partiesList);
  partiesListData.totalPages = totalPages;
  partiesListData.loadedBy = loadedBy;
};

const clearStatement = (state: PartiesState) => {
  Object.assign(state, noBalances, { statement: noStatement });
};

const outdateRows = ({ partiesListData }: PartiesState) => {
  partiesListData.loadedBy = OUTDATED;
};

/** Also updates the party list, because a new voucher copies the discounts of the party that the user picks there. */
const takeDiscounts = (
  { partiesListData }: PartiesState,
  { partyId, saved }: { partyId: string; saved: PartySalesDiscount[] },
) => {
  const party = partiesListData.partiesList.find(({ id }) => String(id) === String(partyId));
  const groupOf = ({ itemgroupId }: PartySalesDiscount) => String(itemgroupId);
  if (party) party.salesDiscounts = unionBy(saved, party.salesDiscounts ?? [], groupOf);
};

const forgetProfile = (state: PartiesState) => {
  state.partyDetails = unknownProfile;
};

export interface StatementPage extends Pick<PartiesState, 'openingBalance' | 'closingBalance'> {
  statement: AccountStatementEntry[];
  totalPages: number;
  clear?: boolean;
  loadedBy?: string;
}

const { parties, navigation, voucher } = ActionTypes;

export const partiesReducer = tableReducer(initialState, {
  [parties.PARTIES_LIST_SUCCESS]: storeRows,
  [parties.PARTIES_SEARCH_SUCCESS]: storeRows,
  // The backend may have created the party although its reply got lost. Lists have to reload, so that the user finds
  // the party instead of adding it again.
  [parties.ADD_NEW_PARTY_DETAIL_ERROR]: outdateRows,
  [parties.SALES_DISCOUNTS_SAVED]: takeDiscounts,
  [parties.PARTIES_ACCOUNT_STATEMENT_SUCCESS]: (state, page: StatementPage) => {
    state.openingBalance = page.openingBalance;
    state.closingBalance = page.closingBalance;
    if (page.clear) state.statement.list = page.statement;
    else state.statement.list.push(...page.statement);
    state.statement.totalPages = page.totalPages;
    state.statement.loadedBy = page.loadedBy;
  },
  [parties.PARTIES_ACCOUNT_STATEMENT_FAILURE]: clearStatement,
  [parties.CLEAR_PARTIES_ACCOUNT_STATEMENT]: clearStatement,
  [voucher.VOUCHERS_CHANGED]: ({ statement }) => {
    statement.loadedBy = OUTDATED;
  },
  [parties.PARTIES_VOUCHER_SUMMARY_SUCCESS]: (state, summary: PartyVoucherTypeSummary[]) => {
    state.voucherSummary = summary;
  },
  [parties.PARTIES_VOUCHER_SUMMARY_FAILURE]: (state) => {
    state.voucherSummary = [];
  },
  [parties.PARTYLIST_FILTER_CHANGE]: (state, { filter }: { filter: PartiesState['partyListFilter'] }) => {
    state.partyListFilter = { partyType: filter.partyType };
  },
  [parties.PARTIES_FILTER_CHANGE]: (state, { filter }: { filter: Partial<StatementPeriod> & { by: string } }) => {
    const { by, startDate = '', endDate = '' } = filter;
    state.filter = { by, startDate, endDate };
  },
  [parties.CLEAR_PARTIES_DETAIL]: (state) => {
    clearStatement(state);
    state.voucherSummary = [];
    state.filter = thisYear;
  },
  [parties.UPDATE_SALES_DISCOUNT]: (state, { salesDicounts }: { salesDicounts: PartySalesDiscount[] }) => {
    state.partySalesDicount = salesDicounts;
  },
  [parties.SET_PARTY_DETAIL_SUCCESS]: (state, profile: PartyProfile) => {
    state.partyDetails = toPartyDetails(profile);
  },
  [parties.SET_PARTY_DETAIL_FAILURE]: forgetProfile,
  [parties.PARTY_DETAIL_OUTDATED]: (state) => {
    forgetProfile(state);
    outdateRows(state);
  },
  [parties.SET_CURRENT_BALANCE_SUCCESS]: (state, { currentBalance }: CurrentBalanceReply) => {
    state.currentBalance = currentBalance;
  },
  [parties.SET_CURRENT_BALANCE_FAILURE]: (state) => {
    state.currentBalance = 0;
  },
  [parties.GET_PARTY_DESIGN_CODE_LIST_SUCCESS]: (state, codes: PartyDesignCodeEntry[]) => {
    state.partyDesignCode = codes;
  },
  [parties.GET_PARTY_DESIGN_CODE_LIST_FAILURE]: (state) => {
    state.partyDesignCode = [];
  },
  [navigation.SHOW_HOME_SCREEN]: () => initialState,
});
