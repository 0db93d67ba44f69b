import { chunk, uniq } from 'es-toolkit';
import { companiesApi } from '@/company/companiesApi';
import type { Branch } from '@/company/types';
import { partyActions } from '@/parties/partyActions';
import { requireValue } from '@/services/refusal';
import { roundOff } from '@/utils/roundOff';
import type { VoucherLineItem } from '../calculation/types';
import type { LoadedVoucher } from './fillDraft';
import { applyIndexNo, mapItemsToStore } from '../mappers/mapItemsToStore';
import { mapReferenceVoucher } from '../returns/mapReferenceVoucher';
import { mapVoucherDetailsWithVoucherList } from '../mappers/mapVoucherDetailsWithVoucherList';
import { mapVoucherResponse } from '../mappers/mapVoucherResponse';
import type { PurchaseSalesVoucherDraft, RecordedVoucher, ServerVoucher, SettledVoucher } from '../types';
import { voucherApi } from './voucherApi';
import {
  isCreditDebitVoucher,
  isSettlement,
  isTypeOfPurchaseOrSale,
  type VoucherTypeKey,
} from '../voucherConfigurator';
import { loadPresentParty } from './loadPresentParty';

export interface WantedVoucher {
  voucherId: string;
  voucherType: VoucherTypeKey;
  parentVoucher?: Partial<PurchaseSalesVoucherDraft>;
  /** Stock items. They supply the fields that the lines of the voucher lack. */
  itemList?: Partial<VoucherLineItem>[];
}

type Addition = Partial<ServerVoucher>;

const branchOf = (voucher: ServerVoucher, branches: Branch[]): Addition => {
  const selectedBranch = branches.find(({ id }) => id === voucher.iBranchId);
  return selectedBranch ? { selectedBranch } : {};
};

/** The bill that a note refers to, with the lines that the note can return. */
const linesOfReference = async (companyId: string, note: ServerVoucher): Promise<Addition> => {
  const { refVoucherId } = note;
  const [itemList, bill] = await Promise.all([
    voucherApi.getLineItemsOfVoucher(companyId, refVoucherId || note.id),
    // The whole bill is needed for its discounts, of which each line gets its share. If the note has no bill, its own
    // lines are used, which already include their discounts.
    refVoucherId ? voucherApi.getVoucherById(companyId, refVoucherId).then(requireValue) : undefined,
  ]);
  if (!bill) return { refVoucher: { items: applyIndexNo(mapItemsToStore(itemList)) } };
  return { refVoucher: mapReferenceVoucher({ ...bill, itemList }, note.id) };
};

/**
 * The backend has already deducted this settlement from the due amount. Adds it back, so that the user can change it.
 */
const addBackSettlement = (voucher: RecordedVoucher & SettledVoucher): RecordedVoucher & SettledVoucher => ({
  ...voucher,
  dueAmount: roundOff((voucher.dueAmount ?? 0) + Number(voucher.amount)),
});

/** More ids would make the URL too long for some servers and proxies. */
const MAX_IDS_PER_REQUEST = 100;

/**
 * The settlements of a receipt or payment. If it has no party, the screens also show details of the settled vouchers,
 * which have to be loaded.
 */
const settledVouchers = async (companyId: string, { party, voucherList }: ServerVoucher): Promise<Addition> => {
  if (!voucherList?.length) return {};
  if (party) return { voucherList: voucherList.map(addBackSettlement) };
  const ids = uniq(voucherList.map(({ refVoucherId }) => refVoucherId));
  const pages = await Promise.all(
    chunk(ids, MAX_IDS_PER_REQUEST).map((some) => voucherApi.getVoucherByIds(companyId, some.join(','))),
  );
  const voucherDetailList = pages.flatMap(({ data }) => data);
  return { voucherList: mapVoucherDetailsWithVoucherList({ voucherList, voucherDetailList }).map(addBackSettlement) };
};

/** Loads a saved voucher, and everything else that its draft needs. */
export const loadSavedVoucher = async (
  companyId: string,
  { voucherId, voucherType, ...wanted }: WantedVoucher,
): Promise<LoadedVoucher> => {
  const [branches, reply] = await Promise.all([
    companiesApi.getBranches(companyId),
    voucherApi.getVoucherById(companyId, voucherId),
  ]);
  const voucher = requireValue(reply);
  const { party } = voucher;

  const [balanceResp, presentParty, referenceLines, settlements] = await Promise.all([
    party && partyActions.getCurrentBalance(party.refId ?? ''),
    isTypeOfPurchaseOrSale(voucherType) ? loadPresentParty(party) : undefined,
    isCreditDebitVoucher(voucherType) ? linesOfReference(companyId, voucher) : {},
    isSettlement(voucherType) ? settledVouchers(companyId, voucher) : {},
  ]);

  const voucherResponse = { ...voucher, ...branchOf(voucher, branches), ...referenceLines, ...settlements };
  return {
    saved: voucher,
    recorded: voucherResponse.voucherList,
    voucherData: mapVoucherResponse({ ...wanted, voucherResponse, voucherType, balanceResp, presentParty }),
  };
};
