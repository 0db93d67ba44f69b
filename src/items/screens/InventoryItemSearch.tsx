import type { Callbacks } from '@/services/task';
import type { ValueOf } from '@/resources/AppConstants';
import type { ScreenProps } from '@/screen/BaseScreen';
import { isCreditDebitVoucher, type VoucherTypeKey } from '@/vouchers/model/voucherConfigurator';
import type { InventoryItem } from '../types';
import { ItemSearchScreen } from './ItemSearchScreen';
import { ReturnedItemsSearch } from './ReturnedItemsSearch';

/** All screens that need items open the same search. These params decide what it does with the items found. */
interface InventoryItemSearchParams {
  /** The user picks items for the voucher of this type that is being composed. */
  voucherType?: VoucherTypeKey;
  /** The user selects several items, for example to share them or to add them to a catalogue. */
  isItemSearch: boolean;
  itemGroupId?: string;
  /** Selected at the start. */
  selectedItems: InventoryItem[];
  /**
   * The `selectedItems` that the calling screen's list does not show; all of them by default. They only count while the
   * search lists them.
   */
  unseenItems?: InventoryItem[];
  /** If false, only items of the group are found. */
  forAllItems: boolean;
  mode?: ValueOf<'ITEM_LIST_SEARCH_MODES'>;
  /** The catalogue that the selected items are added to. */
  extraData?: {
    addItems: (request: { data: { type: 'item'; id: number[] } } & Callbacks<unknown>) => void;
    onAddItemSuccess: () => void;
  };
  /** Receives the selection when the search closes. */
  onSearchDone: (selectedItems: InventoryItem[]) => void;
  /** Receives the item from which a variant is to be created. */
  onRowPress: (picked: { item: InventoryItem }) => void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    InventoryItemSearch: InventoryItemSearchParams;
  }
}

/** Credit and debit notes search the lines of their bill, everything else the company's items. */
export const InventoryItemSearch = ({ navigation }: ScreenProps<'InventoryItemSearch'>) => {
  const voucherType = navigation.getParam('voucherType');
  if (voucherType && isCreditDebitVoucher(voucherType)) return <ReturnedItemsSearch navigation={navigation} />;
  // The open screen may be navigated to again for another voucher type, and has to start afresh then.
  return <ItemSearchScreen key={voucherType} navigation={navigation} />;
};
