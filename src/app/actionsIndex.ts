/** All action-creator groups under one roof, for whoever needs many of them. */
export { signInActions } from '@/auth/signInActions';
export { companiesActions, getTrackerIdDetails } from '@/company/companiesActions';
export { companiesAccountsActions } from '@/company/companiesAccountsActions';
export { companyLoginActions } from '@/company/companyLoginActions';
export { EshopActions } from '@/company/eShopActions';
export {
  getHsnCodeListBySearch,
  getItemAttributeValues,
  getItemGrpDetail,
  itemsActions,
  itemsCreationActions,
  printItemSkuBarCode,
  requestItemSharing,
  uploadItemImage,
} from '@/items/itemsActions';
export { addPartyDetailsActions } from '@/parties/addPartyDetailsActions';
export { getPartyDetail, partyActions } from '@/parties/partyActions';
export { notificationActions } from '@/partyapp/notificationActions';
export { configurationActions } from '@/services/configurationActions';
export { globalActions, searchActions } from '@/services/globalActions';
export { shareActions } from '@/sharing/shareActions';
export { addPurchaseSalesVoucherActions } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
export { voucherActions } from '@/vouchers/model/saved/voucherActions';
export { addVoucherItemsActions } from '@/vouchers/model/drafts/voucherItemsActions';
export { navigationActions } from '@/navigation/navigationActions';
