import { AppStrings } from './AppStrings';

/** Entries of menus and action sheets. The chosen label is compared with these to find what to do. */
export const menuLabels = {
  VOUCHER_ACTIONS: { SHARE: 'Share', DELETE: 'Delete', PRINT_PREVIEW: 'Print Preview' },
  VOUCHER_READ_UPDATE_LOCK_ACTIONS: {
    READ_LOCK: 'Read Lock',
    UPDATE_LOCK: 'Update Lock',
    READ_UNLOCK: 'Read Unlock',
    UPDATE_UNLOCK: 'Update Unlock',
  },
  ITEM_LIST_ACTIONS: { DELETE: 'Delete', PRINT_PREVIEW: 'Print' },
  DAY_BOOK_ACTIONS: { export_excel: 'Export to excel' },
  ALL_ACCOUNT_ACTIONS: { export_excel: 'Export to excel' },
  ACCOUNT_STATEMENT_ACTIONS: { SHARE: 'Share' },
  ITEM_GROUP_ACTIONS: { ITEM_GROUP_DELETE: 'Delete Item Group', SHARED_CATALOG_LIST: 'Shared Catalog History' },
  ITEM_STATEMENT_ACTIONS: { EXPORT_EXCEL: 'Export to excel', MONTHLY_VIEW: 'Monthly View' },
  ITEM_STATEMENT_ACTIONS1: { EXPORT_EXCEL: 'Export to excel', ITEM_STATEMENT_VIEW: 'Item Statement View' },
  PARTY_TAB_ACTIONS: { PARTIES: 'Parties', ACCOUNTS: 'Accounts' },
  CATALOG_DETAILS_ACTIONS: {
    EDIT_CATALOG_NAME: AppStrings.editCatalName,
    ADD_ITEM: AppStrings.AddItem,
    REMOVE_ITEM: AppStrings.removeItem,
    DELETE_CATALOG: AppStrings.deleteCatalog,
  },
} as const;
